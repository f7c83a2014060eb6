import { events } from '../../framework/events';

/** Number of items that can be decomposed at once. */
export const SLOTS = 6;

export const HuishouConst = {
  // Tabs of the recycling screen
  $_TAB_COMPOSE: 1,
  /** Rebirth: resets the upgrades of an item. */
  $_TAB_CHONGSHENG: 2,
  /** Decomposing. */
  $_TAB_FENJIE: 3,

  // Kinds of items, as the server numbers them
  $_VIEW_TYPE_HERO: 1,
  /** Treasures. */
  $_VIEW_TYPE_BAOWU: 2,
  /** War souls. */
  $_VIEW_TYPE_ZHANLING: 4,
  $_VIEW_TYPE_EQM: 5,
  /** Spirits. */
  $_VIEW_TYPE_JINGLING: 6,
  // The server uses these two numbers for operations instead of kinds of items.
  /** Decomposing war souls. */
  $_ZHANLING_FJ: 3,
  /** Taking back a hero's stars. */
  $_HERO_HUITUI: 10,
} as const;

/** Events of the recycling model. */
export const HuishouEvent = events(
  /** The selection has changed. */
  '$_UPDATE_SLEECTED',
  /**
   * Result of decomposing. Arguments: whether it is only a preview, the type, the items, and pairs of item id and
   * count.
   */
  '$_PREVIEW_FJ',
  /** Result of a rebirth. The arguments are the same, but with a single item, and with item objects as results. */
  '$_PREVIEW_CS',
  /** The screen should switch to decomposing items of another kind, which is the argument. */
  '$_CHANGE_VIEW',
  /** War souls have been decomposed. */
  '$_UPDATE_ZHANLING',
);

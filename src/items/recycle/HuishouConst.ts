import { events } from '../../framework/events';

/** The things that can be decomposed at once. */
export const SLOTS = 6;

export const HuishouConst = {
  // Tabs of the recycling
  $_TAB_COMPOSE: 1,
  /** Rebirth. */
  $_TAB_CHONGSHENG: 2,
  /** Decomposing. */
  $_TAB_FENJIE: 3,

  // Kinds of things, as the server knows them
  $_VIEW_TYPE_HERO: 1,
  /** Treasures. */
  $_VIEW_TYPE_BAOWU: 2,
  /** War souls. */
  $_VIEW_TYPE_ZHANLING: 4,
  $_VIEW_TYPE_EQM: 5,
  /** Spirits. */
  $_VIEW_TYPE_JINGLING: 6,
  // … but for these two
  /** Decomposing war souls. */
  $_ZHANLING_FJ: 3,
  /** Taking a hero's stars back. */
  $_HERO_HUITUI: 10,
} as const;

/** Raised on the recycling model. */
export const HuishouEvent = events(
  /** Something else is chosen to be recycled. */
  '$_UPDATE_SLEECTED',
  /** What decomposing gives: whether it is only a preview, the type, the things, and pairs of item and count. */
  '$_PREVIEW_FJ',
  /** The same of a rebirth: with the one thing, and entries that can be shown. */
  '$_PREVIEW_CS',
  /** The screen is to decompose things of that kind. */
  '$_CHANGE_VIEW',
  /** War souls have been decomposed. */
  '$_UPDATE_ZHANLING',
);

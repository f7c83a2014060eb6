import { events } from '../../framework/events';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';

/** Number of slots for items that the player decomposes at once. */
export const SLOT_COUNT = 6;

export const HuishouConst = {
  // Tabs of the recycling screen
  /** Combining equipment into better equipment. */
  $_TAB_COMPOSE: 1,
  /** Rebirths. */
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
  /** Undoing all upgrades of a hero, including his star-ups. */
  $_HERO_HUITUI: 10,
} as const;

/** Events of the recycling model. */
export const HuishouEvent = events<{
  $_CHANGE_VIEW: [kind: number];
  $_PREVIEW_CS: [isPreview: boolean, type: number, item: number, gains: readonly ItemsModelInfo[]];
  $_PREVIEW_FJ: [
    isPreview: boolean,
    type: number,
    ids: readonly number[],
    gains: readonly [item: number, count: number][],
  ];
}>()(
  /** The selection has changed. */
  '$_UPDATE_SLEECTED',
  /**
   * Items were decomposed, or the server has sent a preview of the gains. The arguments are: true for a preview, the
   * kind as the server numbers it, the object ids of the items, and a list of gains as pairs of item id and count.
   */
  '$_PREVIEW_FJ',
  /**
   * A rebirth has taken place, or the server has sent a preview of its gains. The arguments are: true for a preview,
   * the kind as the server numbers it, the object id of the item, and the gains as a list of `ItemsModelInfo`.
   */
  '$_PREVIEW_CS',
  /** The player wants to decompose another kind of items, which is the argument. */
  '$_CHANGE_VIEW',
  /** War souls were decomposed. */
  '$_UPDATE_ZHANLING',
);

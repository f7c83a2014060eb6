import { events } from '../../framework/events';

export const SpiritTreasureConst = {
  // The player digs and finds one of these: a small reward, a big reward, a monster or a bomb
  $_EVENT_TYPE_NORMAL: 1,
  $_EVENT_TYPE_AWARD: 2,
  $_EVENT_TYPE_FIGHT: 3,
  $_EVENT_TYPE_BOOM: 4,
  /** Number of gifts in each group of `SpiritTreasureGiftDicCVO`. */
  $_GIFT_COUNT: 5,
  $_ITEM_TIPS_COUNT: 1,
} as const;

/**
 * State of a spot where the player can dig. A scan briefly shows what is under each spot. Afterwards, the spot with the
 * big reward is `REVEALED`. This only records that the map has been scanned; the spot looks the same as before.
 */
export const SpotStatus = { HIDDEN: 0, DUG: 1, REVEALED: 2 } as const;

/**
 * Ids of the rows in `SpiritTreasureConstDicCVO`: the costs of a new map, of doubling a big reward and of a scan; the
 * scene of the fights; the offer in the shop for the item that a scan costs.
 */
export const DigConstant = { MAP: 1, DOUBLE: 2, SCAN: 3, SCENE: 4, LENS_OFFER: 6 } as const;

export const SpiritTreasureEvent = events<{
  $_DIG_POST: [spot: number];
  $_GIFT_GET: [gift: number];
  $_ITEM_EFF: [spot: number];
  $_SELECT_ITEM: [spot: number];
}>()(
  '$_UPDATE_INFO',
  '$_NEXT_MAP',
  '$_DIG_POST',
  '$_SCORE_CHANGE',
  '$_BATTLE_AWARD_POST',
  '$_DOUBLE_POST',
  '$_SCAN_POST',
  '$_GIFT_GET',
  '$_TIPS_UPDATE',
  '$_ITEM_EFF',
  '$_EFF_BACK',
  '$_SELECT_ITEM',
);

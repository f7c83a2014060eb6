import { events } from '../../framework/events';

export const SpiritTreasureConst = {
  // Events under a spot
  $_EVENT_TYPE_NORMAL: 1,
  $_EVENT_TYPE_AWARD: 2,
  $_EVENT_TYPE_FIGHT: 3,
  $_EVENT_TYPE_BOOM: 4,
  /** Number of gifts in a group. */
  $_GIFT_COUNT: 5,
  $_ITEM_TIPS_COUNT: 1,
} as const;

/** State of a spot. SEEN means that a scan has revealed it. */
export const SpotStatus = { HIDDEN: 0, DUG: 1, SEEN: 2 } as const;

/** Ids in the constants table. */
export const DigLabel = { MAP: 1, DOUBLE: 2, SCAN: 3, SCENE: 4, SCAN_GOODS: 6 } as const;

/** Raised on the model. */
export const SpiritTreasureEvent = events(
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

/** Kinds of tasks whose target is not a simple count. The comments say what the target is. */
export const TargetKind = {
  /** Id of a checkpoint of the campaign. */
  $_ZHENGZHAN: 4,
  /** Rank in the arena. A lower rank is better, but 0 means that the player has no rank. */
  $_AREAN: 13,
  /** Stage of the dungeon crawl. 2003 is stage 3 of difficulty 2. */
  $_QXDL: 21,
  /** Id of the goods to buy in a shop. */
  $_BUY_TYPE: 23,
} as const;

/** Number of days that an activity runs: the first one on server days 1 to 7, the second one on server days 8 to 14. */
export const DAYS_PER_ACTIVITY = 7;

/** Kinds of tasks whose target is not a simple count. */
export const TargetKind = {
  /** A checkpoint of the main line. */
  $_ZHENGZHAN: 4,
  /** A rank in the arena. Lower is better; 0 means unranked. */
  $_AREAN: 13,
  /** A floor of the dungeon crawl. 2003 stands for 2-3. */
  $_QXDL: 21,
  /** Goods to buy in a shop. */
  $_BUY_TYPE: 23,
} as const;

/** Number of days of an activity. Days are numbered consecutively across all activities. */
export const DAYS = 7;

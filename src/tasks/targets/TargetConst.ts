/** Kinds of tasks whose target is more than a count. */
export const TargetKind = {
  /** A checkpoint of the main line. */
  $_ZHENGZHAN: 4,
  /** A rank in the arena: the lower the better, 0 for none. */
  $_AREAN: 13,
  /** A floor of the dungeon crawl: 2003 is 2-3. */
  $_QXDL: 21,
  /** Goods of a shop that are to be bought. */
  $_BUY_TYPE: 23,
} as const;

/** An activity has so many days, counted through all activities. */
export const DAYS = 7;

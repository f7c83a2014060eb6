/** Places in which the player reads that a condition is not met. The language table may have its own text for each. */
export const ConditionConst = {
  $_GUILD_LEVEL: 1,
  $_SHARE: 2,
  $_TIPS_GUIDE_CREATE: 3,
  $_TIPS_GUILD: 4,
  $_TIPS_ITEM_TIP: 5,
  $_TIPS_JIASU2: 6,
  $_TIPS_MAP_ICON: 7,
} as const;

/**
 * True to tell the player why a condition is not met. A number from `ConditionConst` also tells him, with the text for
 * that place.
 */
export type MessageFlag = boolean | number;

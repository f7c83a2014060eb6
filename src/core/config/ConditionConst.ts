/**
 * Variants of the text that tells the player why a condition is not met. If the language table lacks a variant, the
 * general text is shown.
 */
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
 * If true, the player is told why a condition is not met. A number from `ConditionConst` does the same, but
 * selects a variant of the text.
 */
export type MessageFlag = boolean | number;

/**
 * Screens and messages that tell the player why a condition is not met. The language table can contain a special text
 * for each of them.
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
 * If true, the player is told why a condition is not met. A number from `ConditionConst` has the same effect, but
 * selects the special text.
 */
export type MessageFlag = boolean | number;

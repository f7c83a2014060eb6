/** The place where a condition is shown to the player. The language table may have a separate text for each. */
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
 * Whether to tell the player why a condition is not met. A number selects the text for a place, see `ConditionConst`.
 */
export type MessageFlag = boolean | number;

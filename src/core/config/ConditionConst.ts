/** Where a condition is told to the player; the language table may word it differently for each. */
export const ConditionConst = {
  $_GUILD_LEVEL: 1,
  $_SHARE: 2,
  $_TIPS_GUIDE_CREATE: 3,
  $_TIPS_GUILD: 4,
  $_TIPS_ITEM_TIP: 5,
  $_TIPS_JIASU2: 6,
  $_TIPS_MAP_ICON: 7,
} as const;

/** Whether to tell the player why something is refused, or in whose words (`ConditionConst`). */
export type MessageFlag = boolean | number;

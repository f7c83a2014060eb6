/** Ways to end a battle. */
export const BattleResultType = {
  WIN: 1,
  $_FAIL: 2,
  /** The player skips the battle: it runs to its end at once. */
  $_SKIP: 3,
} as const;

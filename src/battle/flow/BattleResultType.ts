/** Ways to end a battle, see `BattleControl.f_sendResult`. */
export const BattleResultType = {
  WIN: 1,
  $_FAIL: 2,
  /** The player skips the battle. It runs to its end as fast as possible. */
  $_SKIP: 3,
} as const;

export const DailyChargeConst = {
  /** Type of the entries for flash deals. */
  $_SecKillViewType: 1,
  /** Type of the entry for the recharge gifts, and its index. */
  $_DailyChargeType: 2,
  $_ActIndex0: 99,
} as const;

/** Constants for the entries of `DailyChargePanel`, which lists flash deals and the recharge gifts. */
export const DailyChargeConst = {
  /** Type of the entries for flash deals. */
  $_SecKillViewType: 1,
  /** Type of the entry for the recharge gifts. */
  $_DailyChargeType: 2,
  /** Index of the entry for the recharge gifts. The entries for flash deals are numbered from 0. */
  $_ActIndex0: 99,
} as const;

/** Types of entries in the daily offers panel, and index of the entry for the recharge gifts. */
export const DailyChargeConst = { $_SecKillViewType: 1, $_DailyChargeType: 2, $_ActIndex0: 99 } as const;

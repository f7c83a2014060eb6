/** The kinds of entries among the daily offers; and the place of the one for the gifts for recharging. */
export const DailyChargeConst = { $_SecKillViewType: 1, $_DailyChargeType: 2, $_ActIndex0: 99 } as const;

/** What other features ask of a VIP level. */
export const VipConst = { $_ARENA_CNT: 1, $_VIVO_CNT: 2, $_DILAO_PAST: 3 } as const;

/** What `VipGainCMD` asks for. */
export const VipGain = { DAILY: 1, GIFT: 2 } as const;

/** Privileges that depend on the VIP level. `f_getPrivilegeTimes` of `VipModel` returns the value of each. */
export const VipConst = { $_ARENA_CNT: 1, $_VIVO_CNT: 2, $_DILAO_PAST: 3 } as const;

/** Request types of `VipGainCMD`. */
export const VipGain = { DAILY: 1, GIFT: 2 } as const;

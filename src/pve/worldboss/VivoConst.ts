export const VivoConst = { $_TYPE_NORMAL: 1, $_TYPE_VIP: 2 } as const;

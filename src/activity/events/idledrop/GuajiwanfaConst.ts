/** Locations of an event. Each one consists of two tabs in an activity hub. */
export const GuajiwanfaConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

/** Where an event shows: each place has two tabs, in one of the activity hubs. */
export const GuajiwanfaConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

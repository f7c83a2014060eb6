/** Values of `$_viewIndex`. Each one stands for two tabs of an activity hub in which an event can be shown. */
export const GuajiwanfaConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

/** Values of `$_viewIndex`, which says in which hub an event is shown. Each hub has tabs for two events. */
export const GuajiwanfaConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

/**
 * Values of `$_viewIndex`, which says in which hub an event is shown: 0 for the main activity hub, 1 for a theme hub.
 * Each hub can show two idle drop events at the same time.
 */
export const GuajiwanfaConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

/**
 * Values of `$_viewIndex`, which says in which hub an event is shown: 0 for the main activity hub, 1 for a theme hub.
 * Each hub has tabs for two events.
 */
export const GuajiwanfaConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

import { events } from '../../../framework/events';

/** Kinds of packs: one of a group, or all of them at once. */
export const XslgConst = { $_TYPE_ONE: 1, $_TYPE_ALL: 2 } as const;

export const XslgEvent = events('$_XSLG_UPDATE');

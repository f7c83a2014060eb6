import { events } from '../../../framework/events';

/** Pack types: a single pack, or all packs of a group at once. */
export const XslgConst = { $_TYPE_ONE: 1, $_TYPE_ALL: 2 } as const;

/** Raised on the model when its state has changed. */
export const XslgEvent = events('$_XSLG_UPDATE');

import { events } from '../../events';

/** Events of a `Scroller_TT`, raised through `EventFunManager`. */
export const ScrollerEvent = events(
  /** Another item was selected; its data are the argument. */
  '$_ITEM_SELECTED',
);

import { events } from '../../events';

/** Events of a `Scroller_TT`, raised through `EventFunManager`. */
export const ScrollerEvent = events(
  /** An item was selected. The listener receives its data. */
  '$_ITEM_SELECTED',
);

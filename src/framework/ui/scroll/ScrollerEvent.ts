import { events } from '../../events';

/** Raised on a `Scroller_TT` through the function bus. */
export const ScrollerEvent = events(
  /** Another datum of the content was selected; the datum is the argument. */
  '$_ITEM_SELECTED',
);

import { events } from '../../framework/events';

/** Events of `Dxlbmodel`. */
export const DxlbEvent = events(
  // The server has sent all offers.
  '$_ALLINFO',
  // The server has made a new offer.
  '$_INFO',
  // Raised after each of these two events.
  '$_CHANGE_INFO',
);

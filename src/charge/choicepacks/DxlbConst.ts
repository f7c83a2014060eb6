import { events } from '../../framework/events';

/** Events of `Dxlbmodel`. */
export const DxlbEvent = events(
  // The server has sent all offers.
  '$_ALLINFO',
  // The server has made a new offer.
  '$_INFO',
  // The new offer has been added to the list.
  '$_CHANGE_INFO',
);

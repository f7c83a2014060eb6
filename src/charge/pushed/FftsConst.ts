import { events } from '../../framework/events';

/** Events of `FftsModel`. */
export const FftsEvent = events(
  // The server has sent the ids of the completed offers, which are no longer shown.
  '$_INFO',
  // The icon on the home screen must be redrawn.
  '$_SHOWEFF',
  // Raised by the home screen to move the icon up or down.
  '$_UPDATE_FFTS_LOCAL_UP',
  '$_UPDATE_FFTS_LOCAL_DOWN',
);

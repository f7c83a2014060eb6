import { events } from '../../framework/events';

/** Events of `FftsModel`. */
export const FftsEvent = events(
  // The accepted offers have changed.
  '$_INFO',
  // The icon must be redrawn.
  '$_SHOWEFF',
  // Raised by the home screen to move the icon up or down.
  '$_UPDATE_FFTS_LOCAL_UP',
  '$_UPDATE_FFTS_LOCAL_DOWN',
);

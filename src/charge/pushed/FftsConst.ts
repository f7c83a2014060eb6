import { events } from '../../framework/events';

/** Raised on the model. The last two are raised by the home screen when the position of the icon changes. */
export const FftsEvent = events('$_INFO', '$_SHOWEFF', '$_UPDATE_FFTS_LOCAL_UP', '$_UPDATE_FFTS_LOCAL_DOWN');

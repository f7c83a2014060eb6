import { events } from '../../framework/events';

/** Raised on its model; the last two by the home screen, as its place there changes. */
export const FftsEvent = events('$_INFO', '$_SHOWEFF', '$_UPDATE_FFTS_LOCAL_UP', '$_UPDATE_FFTS_LOCAL_DOWN');

import { events } from '../../framework/events';

/** Raised on the model: all offers, one that the server announces, and what came of either. */
export const DxlbEvent = events('$_ALLINFO', '$_INFO', '$_CHANGE_INFO');

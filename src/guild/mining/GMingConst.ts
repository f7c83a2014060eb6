import { events } from '../../framework/events';

/** Raised on its model. */
export const GMingEvent = events('$_RECORD_CHANGE');

import { events } from '../../framework/events';

/**
 * Raised on the model: all offers have been updated, a new offer has arrived, and the available offer may have changed.
 */
export const DxlbEvent = events('$_ALLINFO', '$_INFO', '$_CHANGE_INFO');

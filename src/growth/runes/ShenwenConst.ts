import { events } from '../../framework/events';

/** Raised on its model. */
export const ShenwenEvent = events('$_UPDATE_SINGLE_INFO');

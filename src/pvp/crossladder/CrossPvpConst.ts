import { events } from '../../framework/events';

/** Raised on its model. */
export const CrossPvpEvent = events('$_INIT_INFO');

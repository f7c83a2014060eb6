import { events } from '../../framework/events';

/** Events that the model raises. */
export const ZhoukaEvent = events('$_INFO', '$_SELECT', '$_UPDATETIME');

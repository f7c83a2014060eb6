import { events } from '../../framework/events';

/** Raised on the model. */
export const ZhoukaEvent = events('$_INFO', '$_SELECT', '$_UPDATETIME');

import { events } from '../../framework/events';

/** Events of `ZhoukaModel`. */
export const ZhoukaEvent = events('$_INFO', '$_SELECT', '$_UPDATETIME');

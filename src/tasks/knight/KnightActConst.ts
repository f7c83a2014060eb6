import { events } from '../../framework/events';

/** Events of the knight tasks. */
export const KnightActEvent = events('$_ENTER_VIEW', '$_UPDATE_INFO', '$_UPDATE_TASK', '$_UPDATE_AWARD');

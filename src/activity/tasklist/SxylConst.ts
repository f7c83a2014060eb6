import { events } from '../../framework/events';

/** Events that the model raises. */
export const SxylEvent = events('$_TASK_INFO');

/** Task type whose text begins with the required count. The texts of other types begin with `$_param`. */
export const COUNTED_TYPE = 1;

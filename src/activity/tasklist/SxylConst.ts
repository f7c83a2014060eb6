import { events } from '../../framework/events';

/** Raised on the model when the progress of the tasks has changed. */
export const SxylEvent = events('$_TASK_INFO');

/**
 * Type of the tasks whose text has the required count as its first placeholder. In the texts of all other types, the
 * count is the second placeholder and `$_param` the first one.
 */
export const COUNTED_TYPE = 1;

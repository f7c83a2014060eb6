import { events } from '../../framework/events';

/** Raised on the model when the progress of the tasks has changed. */
export const SxylEvent = events('$_TASK_INFO');

/**
 * Type of the tasks whose text has the required count as its first placeholder. In the texts of all other types, the
 * first placeholder is the name of the card with the id `$_param`, and the second one is the count.
 */
export const COUNTED_TYPE = 1;

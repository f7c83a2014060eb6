import { events } from '../../framework/events';

/** Raised on the model. */
export const SxylEvent = events('$_TASK_INFO');

/** Task type whose text contains a count and an item. The texts of other types name a card. */
export const COUNTED_TYPE = 1;

import { events } from '../../framework/events';

/** Raised on the model. */
export const SxylEvent = events('$_TASK_INFO');

/** Kinds of tasks that read otherwise than the rest: those say who, these how often and with what. */
export const COUNTED = 1;

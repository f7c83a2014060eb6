import { events } from '../../../framework/events';

/** Raised on the model: the state has come; a claim was answered, with 0 or why not. */
export const LianchlEvent = events('$_INFO', '$_GETREWARD');

import { events } from '../../../framework/events';

/** Raised on the model when its state has arrived, and when a claim has been answered (with 0 or the error code). */
export const LianchlEvent = events('$_INFO', '$_GETREWARD');

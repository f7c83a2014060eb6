import { events } from '../../../framework/events';

/** Raised on the model. */
export const ZxjlEvent = events(
  /** Another egg is the last one broken. */
  '$_INFO',
  '$_TIME_INFO',
  /** What was in an egg. */
  '$_AWARD',
);

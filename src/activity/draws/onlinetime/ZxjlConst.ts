import { events } from '../../../framework/events';

/** Events that the model raises. */
export const ZxjlEvent = events(
  /** The number of the last broken egg has changed. */
  '$_INFO',
  '$_TIME_INFO',
  /** The rewards from an egg have arrived. */
  '$_AWARD',
);

import { events } from '../../../framework/events';

/** Events that the model raises. */
export const ZxjlEvent = events(
  /** The server has sent which eggs the player has broken. */
  '$_INFO',
  '$_TIME_INFO',
  /** The rewards from an egg have arrived. */
  '$_AWARD',
);

import { events } from '../../../framework/events';

/** Raised on the model of the event draws. */
export const JyzhEvent = events(
  /** Which ones run. */
  '$_INFO',
  /** The counts of one. */
  '$_UPDATE_INFO',
  /** A reward for draws was claimed. */
  '$_UPDATE_BOX_GAIN',
  /** The player has seen enough of a large card. */
  '$_CLOSE_BIG_CARD',
);

import { events } from '../../../framework/events';

/** Raised on the model of the event draws. */
export const JyzhEvent = events(
  /** The list of running events has changed. */
  '$_INFO',
  /** The counts of an event have changed. */
  '$_UPDATE_INFO',
  /** The player has claimed a reward for a number of draws. */
  '$_UPDATE_BOX_GAIN',
  /** The player has tapped away a large card. */
  '$_CLOSE_BIG_CARD',
);

import { events } from '../../../framework/events';

/** Events of `JyzhModel`. */
export const JyzhEvent = events(
  /** The list of running events has changed. */
  '$_INFO',
  /** The player has drawn heroes at an event, so its numbers of draws have changed. */
  '$_UPDATE_INFO',
  /** The player has claimed a reward for a number of draws. */
  '$_UPDATE_BOX_GAIN',
  /** The drawn heroes are shown one after the other, and the player has tapped a large card to see the next one. */
  '$_CLOSE_BIG_CARD',
);

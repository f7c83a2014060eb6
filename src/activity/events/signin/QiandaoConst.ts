import { events } from '../../../framework/events';

/**
 * The two tracks of the sign-in, each with its own rewards. The normal track is for all players, the noble track for
 * players who have recharged on the same day.
 */
export const QiandaoConst = {
  // Numbers of the tracks in messages
  $_SIGN_NORMAL: 1,
  $_SIGN_NOBLE: 2,
  // Tabs of the page
  $_TAB_SIGN_NORMAL: 1,
  $_TAB_SIGN_NOBLE: 2,
} as const;

/** Events that the model raises. */
export const QiandaoEvent = events(
  '$_UPDATE_INFO',
  /** The player has signed in for a day. Listeners receive the day. */
  '$_UPDATE_SIGN',
  /** The player has claimed a reward for a number of sign-ins. Listeners receive its id. */
  '$_UPDATE_ACC_GAIN',
);

import { events } from '../../../framework/events';

/** Tracks of the sign-in: their numbers in messages, and the tabs of the page. */
export const QiandaoConst = {
  $_SIGN_NORMAL: 1,
  $_SIGN_NOBLE: 2,
  $_TAB_SIGN_NORMAL: 1,
  $_TAB_SIGN_NOBLE: 2,
} as const;

/** Events that the model raises. */
export const QiandaoEvent = events(
  '$_UPDATE_INFO',
  /** A day has been signed. The day is passed along. */
  '$_UPDATE_SIGN',
  /** A reward for a number of signed days has been claimed. Its id is passed along. */
  '$_UPDATE_ACC_GAIN',
);

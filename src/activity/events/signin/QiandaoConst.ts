import { events } from '../../../framework/events';

/** The tracks of the sign-in, by which messages and the tabs of the page tell them apart. */
export const QiandaoConst = {
  $_SIGN_NORMAL: 1,
  $_SIGN_NOBLE: 2,
  $_TAB_SIGN_NORMAL: 1,
  $_TAB_SIGN_NOBLE: 2,
} as const;

/** Raised on the model. */
export const QiandaoEvent = events(
  '$_UPDATE_INFO',
  /** With the day. */
  '$_UPDATE_SIGN',
  /** With the id of the reward. */
  '$_UPDATE_ACC_GAIN',
);

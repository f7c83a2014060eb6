import { events } from '../../../framework/events';

/** Numbers of the constants. */
export const TriShopConst = {
  /** The picture behind the offers. */
  $_BACK: 1,
  /** So many seconds before its end an offer has a red dot. */
  $_RED_TIME: 6,
} as const;

/** The offers have been told anew; another one has come. */
export const TriShopEvent = events('$_UPDATE_INFO', '$_SINGLE_UPDATE');

import { events } from '../../../framework/events';

/** Rows of the constants table. */
export const TriShopConst = {
  /** Background picture of the offers. */
  $_BACK: 1,
  /** Number of seconds before its end from which an offer has a red dot. */
  $_RED_TIME: 6,
} as const;

/** Raised on the model when all offers have been updated, and when a new one has arrived. */
export const TriShopEvent = events('$_UPDATE_INFO', '$_SINGLE_UPDATE');

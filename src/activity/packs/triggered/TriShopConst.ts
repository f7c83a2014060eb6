import { events } from '../../../framework/events';

/** Ids of the values in the table of constants for these offers. */
export const TriShopConst = {
  /** Background picture of the offers. */
  $_BACK: 1,
  /** An offer gets its red dot this many seconds before its end. */
  $_RED_TIME: 6,
} as const;

/** Raised on the model. */
export const TriShopEvent = events(
  /** The server has sent all offers, or the player has bought one. */
  '$_UPDATE_INFO',
  /** The server has made a new offer. */
  '$_SINGLE_UPDATE',
);

import { events } from '../../../framework/events';

/** Ids of the constants in `TriShopConstDicCVO`. */
export const TriShopConst = {
  /** Name of the background picture. */
  $_BACK: 1,
  /** The red dot of an offer appears some time before the offer ends. The table contains this time in seconds. */
  $_RED_TIME: 6,
} as const;

/** Raised on the model. */
export const TriShopEvent = events(
  /** The server has sent all offers, or the player has bought one. */
  '$_UPDATE_INFO',
  /** The server has made a new offer. */
  '$_SINGLE_UPDATE',
);

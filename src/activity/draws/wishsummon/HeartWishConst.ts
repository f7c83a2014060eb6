import { events } from '../../../framework/events';

/** Events that the model raises. */
export const HeartWishEvent = events(
  /** The player has chosen another grand prize. */
  '$_CHOOSEID',
  /** The results of a draw have arrived. */
  '$_TURN',
  '$_COUNT_INFO',
);

/** How many draws the player makes at once (one or ten), and how he pays for them. */
export const WishDraw = { FREE: 1, ONE_ITEM: 2, ONE_MONEY: 3, TEN_ITEM: 4, TEN_MONEY: 5 } as const;

/** Value of `HeartWishAwardCVO.$_type` for grand prizes. The player chooses one of them. */
export const GRAND_PRIZE = 3;

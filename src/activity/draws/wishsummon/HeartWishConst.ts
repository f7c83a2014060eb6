import { events } from '../../../framework/events';

/** Raised on the model. */
export const HeartWishEvent = events(
  /** Another great prize has been chosen. */
  '$_CHOOSEID',
  /** What a draw has brought. */
  '$_TURN',
  '$_COUNT_INFO',
);

/** What pays for a draw, one prize or ten. */
export const WishDraw = { FREE: 1, ONE_ITEM: 2, ONE_MONEY: 3, TEN_ITEM: 4, TEN_MONEY: 5 } as const;

/** Kinds of prizes. */
export const GREAT = 3;

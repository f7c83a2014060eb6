import { events } from '../../../framework/events';

/** Raised on the model. */
export const FanpaiEvent = events('$_INFO', '$_CHOOSE_ITEM');

/** How a card is paid. */
export const FlipCost = { ITEM: 1, DIAMONDS: 2 } as const;
/** Cards on a board. */
export const CARDS = 30;

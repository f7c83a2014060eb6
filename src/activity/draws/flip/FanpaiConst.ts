import { events } from '../../../framework/events';

/** Events that the model raises. */
export const FanpaiEvent = events('$_INFO', '$_CHOOSE_ITEM');

/** Payment methods for turning a card. */
export const FlipCost = { ITEM: 1, DIAMONDS: 2 } as const;
/** Number of cards on a board. */
export const CARDS = 30;

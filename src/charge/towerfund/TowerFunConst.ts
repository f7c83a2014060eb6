import { events } from '../../framework/events';

/** Events that the model raises. */
export const TowerFunEvent = events('$_INFO');

/** Row of the tower fund in the table of fund prices. */
export const TOWER_OFFER = 4;

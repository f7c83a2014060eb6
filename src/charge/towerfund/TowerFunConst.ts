import { events } from '../../framework/events';

/** Raised on the model. */
export const TowerFunEvent = events('$_INFO');

/** The row of the fund in the table of what funds cost. */
export const TOWER_OFFER = 4;

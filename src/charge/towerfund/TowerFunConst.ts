import { events } from '../../framework/events';

/** Events of `TowerFunModel`. */
export const TowerFunEvent = events('$_INFO');

/** Id of the tower fund in `FundChargeDicCVO`, which contains the prices of all funds. */
export const TOWER_FUND_ID = 4;

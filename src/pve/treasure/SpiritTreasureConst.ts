import { events } from '../../framework/events';

/** Raised on its model. */
export const SpiritTreasureEvent = events('$_UPDATE_INFO', '$_SCORE_CHANGE');

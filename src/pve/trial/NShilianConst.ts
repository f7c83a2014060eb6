import { events } from '../../framework/events';

/** Raised on its model: what the role has won shows with an effect. */
export const NShilianEvent = events('$_NOW_DATA_CHANGE_ANIM');

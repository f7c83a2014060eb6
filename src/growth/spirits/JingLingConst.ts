import { events } from '../../framework/events';

/** The cards of the two sides' spirits in a battle, which no table has. */
export const JingLingConst = { $_JINGLING_MY_CARD_ID: -111, $_JINGLING_OTHER_CARD_ID: -222 } as const;

/** Raised on its model. */
export const JingLingEvent = events('$_DATA_UPDATE');

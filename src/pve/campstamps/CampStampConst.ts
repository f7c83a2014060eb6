import { events } from '../../framework/events';

/** Raised on its model. A selection tells the stamp skill. */
export const CampStampEvent = events('$_STAMP_UPDATE', '$_STAMP_SKILL_SELECT');

/** The fourth is that of the main role and of those without a camp; it paces the others. */
export const CAMPS = [1, 2, 3, 4] as const;
export const LEADER = 4;

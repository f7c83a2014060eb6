import { events } from '../../framework/events';

/** Raised on the model. The argument of a selection is the stamp skill. */
export const CampStampEvent = events('$_STAMP_UPDATE', '$_STAMP_SKILL_SELECT');

/** The fourth camp contains the main role and heroes without a camp. The level of its stamp limits the others. */
export const CAMPS = [1, 2, 3, 4] as const;
export const LEADER = 4;

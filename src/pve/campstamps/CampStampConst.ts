import { events } from '../../framework/events';

/** Events of `CampStampModel`. */
export const CampStampEvent = events(
  /** The server has sent the stamps. */
  '$_STAMP_UPDATE',
  /** The player has selected a stamp skill. The argument is its id. */
  '$_STAMP_SKILL_SELECT',
);

export const CAMPS = [1, 2, 3, 4] as const;
/** Camp number of heroes without a camp, such as the main role. Their stamp limits the levels of the other stamps. */
export const MAIN_ROLE_CAMP = 4;

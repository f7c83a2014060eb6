import { events } from '../../framework/events';

/** Events of `CampStampModel`. */
export const CampStampEvent = events<{
  $_STAMP_SKILL_SELECT: [skill: number];
}>()(
  /** The server has sent the stamps. */
  '$_STAMP_UPDATE',
  /** The player has selected a stamp skill. */
  '$_STAMP_SKILL_SELECT',
);

export const CAMPS = [1, 2, 3, 4] as const;
/** Camp number of heroes without a camp, such as the main role. Their stamp limits the levels of the other stamps. */
export const MAIN_ROLE_CAMP = 4;

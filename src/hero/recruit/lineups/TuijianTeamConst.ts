import { events } from '../../../framework/events';

/** Raised on the model of the recommended line-ups. */
export const TuijianTeamEvent = events(
  /** The player has claimed a reward or got a new hero. */
  '$_INFO_UPDATE',
  /** The player has selected a camp. The argument is its number. */
  '$_TAB_SELECT_EVENT',
);

/** The phases whose talents are shown. */
export const TuijianTeamConst = { $_JINJIE_LEVEL_1: 3, $_JINJIE_LEVEL_2: 5 } as const;

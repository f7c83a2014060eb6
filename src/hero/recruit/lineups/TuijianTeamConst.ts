import { events } from '../../../framework/events';

/** Events of `TuijianTeamModel`. */
export const TuijianTeamEvent = events(
  /** The player has claimed a reward or got a new hero. */
  '$_INFO_UPDATE',
  /** The player has selected the tab of a camp. The argument is the camp, 1 to 3. */
  '$_TAB_SELECT_EVENT',
);

/** Phases for which the screen of a recommended line-up describes the talents of the heroes. */
export const TuijianTeamConst = { $_JINJIE_LEVEL_1: 3, $_JINJIE_LEVEL_2: 5 } as const;

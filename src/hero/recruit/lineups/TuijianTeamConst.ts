import { events } from '../../../framework/events';

/** Events of `TuijianTeamModel`. */
export const TuijianTeamEvent = events<{
  $_TAB_SELECT_EVENT: [tab: number];
}>()(
  /** The player has claimed a reward or got a new hero. */
  '$_INFO_UPDATE',
  /** The player has selected the tab of a camp. */
  '$_TAB_SELECT_EVENT',
);

/** Phases for which the screen of a recommended line-up describes the talents of the heroes. */
export const TuijianTeamConst = { $_JINJIE_LEVEL_1: 3, $_JINJIE_LEVEL_2: 5 } as const;

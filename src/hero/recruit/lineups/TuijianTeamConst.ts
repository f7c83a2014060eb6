import { events } from '../../../framework/events';

/** Raised on the model of the recommended line-ups. */
export const TuijianTeamEvent = events(
  /** A reward was claimed, or the player has got another hero. */
  '$_INFO_UPDATE',
  /** The heroes of a camp are to be shown: its number. */
  '$_TAB_SELECT_EVENT',
);

/** The phases whose talents a line-up shows. */
export const TuijianTeamConst = { $_JINJIE_LEVEL_1: 3, $_JINJIE_LEVEL_2: 5 } as const;

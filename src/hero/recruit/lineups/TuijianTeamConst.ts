/** Raised on the model of the recommended line-ups. */
export const TuijianTeamEvent = {
  /** A reward was claimed, or the player has got another hero. */
  $_INFO_UPDATE: 'A',
  /** The heroes of a camp are to be shown: its number. */
  $_TAB_SELECT_EVENT: 'B',
} as const;

/** The phases whose talents a line-up shows. */
export const TuijianTeamConst = { $_JINJIE_LEVEL_1: 3, $_JINJIE_LEVEL_2: 5 } as const;

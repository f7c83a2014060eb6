import { events } from '../../framework/events';

export const ConfigConst = {
  /** The only tab of the settings. */
  $_TabMain: 1,
  // Hints that are shown once. The server stores the numbers of those that the player has seen.
  $_RED_GHELP1: 1,
  $_RED_GHELP2: 2,
  $_RED_GHELP3: 3,
  $_RED_NSHILIAN_CHALLENGE: 4,
} as const;

/** Events of the settings model. */
export const ConfigEvent = events(
  /** The saved settings have arrived. */
  '$_CONFIG_SETTING',
  /** The list of hints that the player has seen has changed. */
  '$_CONFIG_RED_SIGN',
  '$_CONFIG_RENAME',
  '$_CONFIG_FEEDBACK',
  '$_CONFIG_DUIHUANMASUCCESS',
  '$_CONFIG_DUIHUANMAFAIL',
);

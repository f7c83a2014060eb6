import { events } from '../../framework/events';

export const ConfigConst = {
  /** The one tab of the settings. */
  $_TabMain: 1,
  // Hints that a player sees once; the server notes their numbers
  $_RED_GHELP1: 1,
  $_RED_GHELP2: 2,
  $_RED_GHELP3: 3,
  $_RED_NSHILIAN_CHALLENGE: 4,
} as const;

/** Raised on the settings model. */
export const ConfigEvent = events(
  /** The saved settings have arrived. */
  '$_CONFIG_SETTING',
  '$_CONFIG_RED_SIGN',
  '$_CONFIG_RENAME',
  '$_CONFIG_FEEDBACK',
  '$_CONFIG_DUIHUANMASUCCESS',
  '$_CONFIG_DUIHUANMAFAIL',
);

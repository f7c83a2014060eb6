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
export const ConfigEvent = {
  /** The saved settings have arrived. */
  $_CONFIG_SETTING: 'A',
  $_CONFIG_RED_SIGN: 'B',
  $_CONFIG_RENAME: 'C',
  $_CONFIG_FEEDBACK: 'D',
  $_CONFIG_DUIHUANMASUCCESS: 'E',
  $_CONFIG_DUIHUANMAFAIL: 'F',
} as const;

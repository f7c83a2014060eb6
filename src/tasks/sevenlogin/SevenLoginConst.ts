export const SevenLoginConst = {
  /** Id of the only entry in the strip of the screen. */
  $_SEVEN_LOGIN: 1,
  /** Red dot of that entry. */
  $_RED: 81,

  // How the gift of a day is shown
  $_EFFECT: 1,
  $_IMAGE: 2,
  $_FIGURE: 3,
} as const;

export const SevenLoginConst = {
  /** The only entry of the screen. */
  $_SEVEN_LOGIN: 1,
  $_RED: 81,

  // How the gift of a day is shown
  $_EFFECT: 1,
  $_IMAGE: 2,
  $_FIGURE: 3,
} as const;

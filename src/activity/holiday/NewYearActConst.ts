import { events } from '../../framework/events';

export const NewYearActEvent = events(
  /** Raised on the boss model when the boss or the damage ranking has changed. */
  '$_BOSS_DMG',
  /** Raised on the sign-in model when the claimed days or the current day have changed. */
  '$_QIANDAO_GET_AWARD',
);

/** Ids of the values in the holiday's table of constants. */
export const HolidayConstant = {
  /** Time limit of a boss fight in milliseconds. */
  FIGHT: 2,
  /** Scene of a boss fight. */
  SCENE: 3,
  /** Text with the period of the holiday, shown on the sign-in page. */
  TIME: 4,
  /** Rules, shown on the boss page. */
  TIPS: 5,
  /** Possible rewards of the boss. */
  GAINS: 6,
  /** Item that the player gets for each fight, in addition to the rewards. */
  SCORE: 8,
} as const;

import { events } from '../../framework/events';

/** Events that the models of the holiday raise. */
export const NewYearActEvent = events('$_BOSS_DMG', '$_QIANDAO_GET_AWARD');

/** Rows of the constants table. */
export const HolidayLabel = {
  /** Duration of a boss fight in milliseconds. */
  FIGHT: 2,
  SCENE: 3,
  /** Text with the period of the holiday, shown on the sign-in page. */
  TIME: 4,
  TIPS: 5,
  /** Possible rewards of the boss. */
  GAINS: 6,
  /** Item that each fight gives in addition. */
  SCORE: 8,
} as const;

import { events } from '../../framework/events';

/** Raised on the models. */
export const NewYearActEvent = events('$_BOSS_DMG', '$_QIANDAO_GET_AWARD');

/** The constants of the table. */
export const HolidayLabel = {
  /** Milliseconds for a fight against the boss. */
  FIGHT: 2,
  SCENE: 3,
  /** When it all is, as the sign-in says it. */
  TIME: 4,
  TIPS: 5,
  /** What the boss may bring. */
  GAINS: 6,
  /** The thing that a fight brings on top. */
  SCORE: 8,
} as const;

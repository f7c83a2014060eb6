import { events } from '../../framework/events';

export const WarCollegeEvent = events(
  '$_UPDATE_INFO',
  '$_UPDATE_LIST',
  '$_UPDATE_TASK',
  '$_POST_SUMMON_EVENT',
  '$_FIGHT_AWARD',
  '$_FOCUS',
);

export const WarCollegeConst = {
  $_TAB_CHALLENGE: 1,
  $_TAB_SUMMON: 2,
  /** A summons has brought a teacher. */
  $_EVENT_TYPE_TEACHER: 1,
} as const;

/** What is spent on a summons: the things of the blue and the red door, or one that goes before both. */
export const SummonType = { BLUE: 1, RED: 2, SPECIAL: 3 } as const;
export const AttackType = { SINGLE: 1, DOUBLE: 2 } as const;
export const ShareType = { WORLD: 1, GUILD: 2 } as const;

/** Constants of the table. */
export const WarLabel = {
  /** Hours in which an attack that counts double costs half: 12-14,18-20 */
  QUALITY_HOURS: 1,
  // Tickets for an attack of either type
  SINGLE: 2,
  DOUBLE: 3,
  /** In diamonds, one for each purchase. */
  PRICES: 4,
  SCENE: 15,
  // Goods of the shop
  BLUE_GOODS: 23,
  RED_GOODS: 24,
  TICKET_GOODS: 25,
  /** Until the next ticket. */
  MINUTES: 26,
  /** From so many tickets on none comes by itself. */
  FULL: 27,
  /** Per cent of HP below which a teacher is hurt. */
  HURT: 28,
  /** When the college opens and closes, each a day of the week and an hour: 1,0,7,22. Far from the numbers in use. */
  PERIOD: 1001,
} as const;

/** What tasks count. */
export const TaskType = { KILL: 1, HURT: 2, SHARE: 3, ELITE: 4, SCORE: 5 } as const;

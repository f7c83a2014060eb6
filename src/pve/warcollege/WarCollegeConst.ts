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
  /** The summons has brought a teacher. */
  $_EVENT_TYPE_TEACHER: 1,
} as const;

/** Item that a summons costs: the token of the blue or the red door, or a special one that is used first at both. */
export const SummonType = { BLUE: 1, RED: 2, SPECIAL: 3 } as const;
export const AttackType = { SINGLE: 1, DOUBLE: 2 } as const;
export const ShareType = { WORLD: 1, GUILD: 2 } as const;

/** Ids in the constants table. */
export const WarLabel = {
  /** Hours in which a double attack costs half the tickets, for example "12-14,18-20". */
  QUALITY_HOURS: 1,
  // Tickets for a single and for a double attack
  SINGLE: 2,
  DOUBLE: 3,
  /** Prices of tickets in diamonds, one for each purchase of the day. */
  PRICES: 4,
  SCENE: 15,
  // Goods of the shop
  BLUE_GOODS: 23,
  RED_GOODS: 24,
  TICKET_GOODS: 25,
  /** Minutes until the next free ticket. */
  MINUTES: 26,
  /** Number of tickets from which no free ones are added. */
  FULL: 27,
  /** Percentage of HP below which a teacher counts as weak. */
  HURT: 28,
  /**
   * Opening and closing time of the college, each as weekday and hour, for example "1,0,7,22". The id is far from the
   * others to avoid conflicts.
   */
  PERIOD: 1001,
} as const;

/** Values that tasks count. */
export const TaskType = { KILL: 1, HURT: 2, SHARE: 3, ELITE: 4, SCORE: 5 } as const;

import { events } from '../../framework/events';

export const WarCollegeEvent = events<{
  $_FOCUS: [teacher: number];
  $_POST_SUMMON_EVENT: [[event: number, award: readonly [item: number, count: number][]]];
}>()('$_UPDATE_INFO', '$_UPDATE_LIST', '$_UPDATE_TASK', '$_POST_SUMMON_EVENT', '$_FIGHT_AWARD', '$_FOCUS');

export const WarCollegeConst = {
  $_TAB_CHALLENGE: 1,
  $_TAB_SUMMON: 2,
  /** Value of `$_event` in `WarSummonInfoCVO` if the summons brings a teacher, and not just a gift. */
  $_EVENT_TYPE_TEACHER: 1,
} as const;

/**
 * Types of summons. The player summons a teacher at a blue or a red door, which costs an item of this colour. If he has
 * the item that fits both doors, the summons uses it and is SPECIAL.
 */
export const SummonType = { BLUE: 1, RED: 2, SPECIAL: 3 } as const;
/** A double attack costs more tickets, and brings twice the rewards and points. */
export const AttackType = { SINGLE: 1, DOUBLE: 2 } as const;
export const ShareType = { WORLD: 1, GUILD: 2 } as const;

/** Ids of the rows in the table of constants. */
export const CollegeConstant = {
  /** Hours in which double attacks are at half price, for example "12-14,18-20". */
  DISCOUNT_HOURS: 1,
  // Tickets for a single and for a double attack
  SINGLE_ATTACK: 2,
  DOUBLE_ATTACK: 3,
  /** Prices of tickets in diamonds, one for each purchase of the day. */
  TICKET_PRICES: 4,
  SCENE: 15,
  // Offers of the shop: the items for the blue and the red door, and tickets
  BLUE_OFFER: 23,
  RED_OFFER: 24,
  TICKET_OFFER: 25,
  MINUTES_PER_TICKET: 26,
  /** A player with this many tickets gets no free ones. */
  MAX_FREE_TICKETS: 27,
  /** The list marks a teacher as wounded if it has less than this percentage of its HP. */
  WOUNDED_BELOW_PERCENT: 28,
  /**
   * Opening and closing time of the college, each as weekday and hour: "1,0,7,22" is from Monday, 0:00 to Sunday,
   * 22:00. The id is high, so that it does not conflict with other rows.
   */
  OPENING_HOURS: 1001,
} as const;

/**
 * Things that a task can count: defeated teachers, damage, invitations to fight the teacher that the player has
 * summoned, defeated elite teachers, or points.
 */
export const TaskType = { KILL: 1, HURT: 2, SHARE: 3, ELITE: 4, SCORE: 5 } as const;

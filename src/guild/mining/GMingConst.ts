import { events } from '../../framework/events';

/** Raised on its model. */
export const GMingEvent = events(
  /** With the points that look different now, or none for all. */
  '$_CHANGE_DATA',
  '$_MY_DATA',
  /** The way is paid: the figure sets out. */
  '$_MOVE_BACK',
  /** The way is known. */
  '$_MOVE_COST',
  '$_DOUBLE_CHANGE',
  '$_RECORD_CHANGE',
  '$_SCROLLER_LOCK',
  '$_SCROLLER_UNLOCK',
  // For laying out ways on the map
  '$_BEZIER_TEST',
  '$_OPEN_TEST_UI',
);

export const GMingConst = {
  // What can be bought, as the server and the price table number it
  $_TYPE_MOVE: 1,
  $_TYPE_ATK: 2,
  $_TYPE_HP: 3,
  // So far from the edges of the screen the own figure stays
  $_LIMIT_UP: 380,
  $_LIMIT_DOWN: 380,
  $_LIMIT_LEFT: 260,
  $_LIMIT_RIGHT: 260,
} as const;

/** The constants of its table. Shares are in ten thousandths, times in seconds. */
export const GMingLabel = {
  MOVES: 1,
  /** What each part of a way takes. */
  MOVE_COST: 2,
  MOVE_PERIOD: 3,
  MOST_MOVES: 4,
  ATTACKS: 5,
  ATTACK_PERIOD: 6,
  MOST_ATTACKS: 7,
  HP: 8,
  /** What whoever is beaten comes home with. */
  HP_BEATEN: 9,
  HP_PERIOD: 10,
  MOST_HP: 11,
  /** More holders than this share a point's reward. */
  CROWD: 12,
  CROWD_CUT: 13,
  HOLDER_BONUS: 14,
  GUILD_BONUS: 15,
  // What a fight costs: the attacker and the one he attacks, when they win and lose
  HP_WON: 16,
  HP_LOST: 17,
  HP_DEFENDED: 18,
  HP_DRIVEN: 19,
  /** Who is beaten although he is so much stronger loses more. */
  POWER_GAP: 20,
  HP_SHAMED: 21,
  /** Of the configured length a ms. */
  SPEED: 22,
  FIGHT_TIME: 25,
  FIGHT_SCENE: 26,
  /** Who has less does not leave the base. */
  HP_OUT: 27,
} as const;

import { events } from '../../framework/events';

/** Events of `GMingModel`. */
export const GMingEvent = events(
  /** Raised with the ids of the points that have changed. Without arguments, all may have changed. */
  '$_CHANGE_DATA',
  '$_MY_DATA',
  /** The move has been paid for, so the figure starts to walk. */
  '$_MOVE_BACK',
  /** The way and its cost are known. */
  '$_MOVE_COST',
  '$_DOUBLE_CHANGE',
  '$_RECORD_CHANGE',
  '$_SCROLLER_LOCK',
  '$_SCROLLER_UNLOCK',
  // Only for the editor of the ways on the map
  '$_BEZIER_TEST',
  '$_OPEN_TEST_UI',
);

export const GMingConst = {
  // What can be bought, as numbered by the server and the price table
  $_TYPE_MOVE: 1,
  $_TYPE_ATK: 2,
  $_TYPE_HP: 3,
  // Minimum distance of the player's figure from the edges of the screen, in pixels
  $_LIMIT_UP: 380,
  $_LIMIT_DOWN: 380,
  $_LIMIT_LEFT: 260,
  $_LIMIT_RIGHT: 260,
} as const;

/** Ids of the mines' settings in the table. Ratios are per 10,000, times are in seconds. */
export const GMingLabel = {
  MOVES: 1,
  /** Moves for each section of a way. */
  MOVE_COST: 2,
  MOVE_PERIOD: 3,
  MAX_MOVES: 4,
  ATTACKS: 5,
  ATTACK_PERIOD: 6,
  MAX_ATTACKS: 7,
  HP: 8,
  /** HP with which a beaten player returns to the base. */
  HP_BEATEN: 9,
  HP_PERIOD: 10,
  MAX_HP: 11,
  /** Number of holders above which the reward of a point is reduced. */
  CROWD_SIZE: 12,
  CROWD_CUT: 13,
  HOLDER_BONUS: 14,
  GUILD_BONUS: 15,
  // HP that a fight costs: the attacker if he wins or loses, the defender if he wins or loses
  HP_WON: 16,
  HP_LOST: 17,
  HP_DEFENDED: 18,
  HP_DEFEATED: 19,
  /** Lead in power from which a beaten player loses more HP. */
  POWER_GAP: 20,
  HP_DEFEATED_STRONGER: 21,
  /** Walking speed: length of the way per millisecond. */
  SPEED: 22,
  FIGHT_TIME: 25,
  FIGHT_SCENE: 26,
  /** HP needed to leave the base. */
  MIN_HP_OUTSIDE: 27,
} as const;

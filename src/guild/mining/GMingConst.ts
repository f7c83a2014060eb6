import { events } from '../../framework/events';

/** Events of `GMingModel`. */
export const GMingEvent = events<{
  $_CHANGE_DATA: [from?: number, to?: number];
}>()(
  /** Arguments: ids of the points (mines or the base) that have changed. Without arguments, all may have changed. */
  '$_CHANGE_DATA',
  '$_MY_DATA',
  /** The player has enough moves, so his figure starts to walk. */
  '$_MOVE_BACK',
  /** The server has sent the way to the selected point, so its cost is known. */
  '$_MOVE_COST',
  '$_DOUBLE_CHANGE',
  '$_RECORD_CHANGE',
  // Only for `CurveEditor`, a tool for developers
  '$_SCROLLER_LOCK',
  '$_SCROLLER_UNLOCK',
  '$_BEZIER_TEST',
  '$_OPEN_TEST_UI',
);

export const GMingConst = {
  // Types of purchases: moves, attacks and HP
  $_TYPE_MOVE: 1,
  $_TYPE_ATK: 2,
  $_TYPE_HP: 3,
  // Minimum distance of the player's figure from the edges of the screen, in pixels
  $_LIMIT_UP: 380,
  $_LIMIT_DOWN: 380,
  $_LIMIT_LEFT: 260,
  $_LIMIT_RIGHT: 260,
} as const;

/**
 * Ids of the settings in `GMingDicCVO.$_labelData`. Ratios are per 10,000, times are in seconds. `MOVES`, `ATTACKS` and
 * `HP` are the numbers that a new player has. One more is restored in each `…_PERIOD` until the maximum is reached.
 */
export const GMingLabel = {
  MOVES: 1,
  /** Price of a walk from a point to the next one, in moves. */
  MOVE_COST: 2,
  MOVE_PERIOD: 3,
  MAX_MOVES: 4,
  ATTACKS: 5,
  ATTACK_PERIOD: 6,
  MAX_ATTACKS: 7,
  HP: 8,
  /** HP with which a player continues at the base after he has lost all HP. */
  HP_BEATEN: 9,
  HP_PERIOD: 10,
  MAX_HP: 11,
  /** Number of occupied pits (places where players work) above which a mine brings less. */
  CROWD_SIZE: 12,
  /** Reduction of the reward for each occupied pit above `CROWD_SIZE`. */
  CROWD_CUT: 13,
  /** Bonus for members of the guild that holds most of the occupied pits at a mine. */
  HOLDER_BONUS: 14,
  /** Bonus if all players at a mine belong to the same guild. Replaces `HOLDER_BONUS`. */
  GUILD_BONUS: 15,
  /** HP that a victory costs the attacker. */
  HP_WON: 16,
  /** HP that a defeat costs the attacker. */
  HP_LOST: 17,
  /** HP that a victory costs the defender. */
  HP_DEFENDED: 18,
  /** HP that a defeat costs the defender. */
  HP_DEFEATED: 19,
  /**
   * If the loser's power exceeds the winner's by more than this, the defeat costs `HP_DEFEATED_STRONGER` instead of
   * `HP_LOST` or `HP_DEFEATED`.
   */
  POWER_GAP: 20,
  HP_DEFEATED_STRONGER: 21,
  /** Walking speed in pixels per millisecond. */
  SPEED: 22,
  FIGHT_TIME: 25,
  FIGHT_SCENE: 26,
  /** HP needed to leave the base. */
  MIN_HP_OUTSIDE: 27,
} as const;

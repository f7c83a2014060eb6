import { events } from '../../framework/events';

/** Events of the dragon cave. Players occupy its holes to gather rewards. */
export const MolongkuEvent = events(
  '$_UPD_COUNT',
  '$_UPD_HOLE_LIST',
  '$_UPD_HOLE_DETAIL',
  '$_UPD_END_TS',
  '$_UPD_GAIN_TASK',
  '$_UPD_REPORT_RED',
  '$_UPD_HOLE_GAIN',
  '$_OWN_STATUS_LIST',
  '$_REPORT_LIST',
  '$_RANK_LIST',
);

/** Ids of the rows in the table of constants. */
export const MolongLabel = {
  /**
   * The value in this row is the id of an unlock rule. Until the player meets the rule, the red dot of the cave only
   * marks the cave as new.
   */
  RED_DOTS_RULE: 2,
  SEASON_DAYS: 4,
  ATTEMPTS: 6,
  /** Time limit of a fight in milliseconds. */
  BATTLE_TIME: 10,
  SCENE: 11,
  /** Number of seconds for which the result of a fight is shown. */
  COUNT_DOWN: 13,
  /** Currency of the shop: an item id, or a name such as "stone". */
  MONEY: 14,
  SHOP: 15,
  BUFFS: 17,
} as const;

/**
 * Notices for the player. MAIL: he can collect the rewards of a hole that he no longer holds (no letter is sent).
 * ROBBED: another player has taken his hole.
 */
export const MolongNotice = { MAIL: 1, ROBBED: 2 } as const;

/** Why the client requests the details of a hole: to open the view with the details, or to update the open one. */
export const HoleDetail = { SHOW: 0, REFRESH: 1 } as const;
/**
 * How the player receives the rewards of a hole. TAKE: at once. DISMISS: by mail, because he has closed the window
 * without taking them.
 */
export const HoleGain = { DISMISS: 0, TAKE: 1 } as const;
/** Value of `$_type` in `MolongOwnHoleCMD` if the player gives up his hole. */
export const GIVE_UP = 0;

/** Ids of the tasks. */
export const TASKS = [1, 2, 3] as const;

import { events } from '../../framework/events';

export const GwardConst = {
  // Kinds of fights: attack, revenge, and help for another member
  $_COMBAT_TYPE_ATK: 0,
  $_COMBAT_TYPE_SHE: 1,
  $_COMBAT_TYPE_ASSIST: 2,

  // Tabs of the panel with rewards and rankings, in this order
  $_RANK_TAB_ROLE_TASK: 0,
  $_RANK_TAB_GUILD_TASK: 1,
  $_RANK_TAB_ROLE_RANK: 2,
  $_RANK_TAB_GUILD_RANK: 3,
} as const;

/** Values that are added to the kind of a fight in reports. */
export const ReportSide = {
  /** The player was attacked. */
  AGAINST: 10,
  /** Another member has fought for the player. */
  FOR: 20,
} as const;

/** Events of `GwardModel`. */
export const GwardEvent = events(
  '$_ENTER',
  '$_SCORE',
  '$_ROLE_INFO',
  '$_UPD_CNT',
  '$_TASK_GAIN',
  '$_OPEN_SHOUWEI',
  '$_REPORT_LIST',
  '$_ROLE_RANK',
  '$_GUILD_RANK',
);

/** Ids of the guard's settings in the table. */
export const GwardLabel = {
  /** Interval in minutes at which guard duty brings score. */
  PERIOD: 3,
  ATTACKS: 5,
  REVENGES: 6,
  ASSISTS: 7,
  /** Item that represents the player's score. */
  SCORE: 12,
  /** Seconds until the player can request new opponents again. */
  REFRESH: 13,
  // Figures behind an opponent: their cards, their scale per 10,000, and the distance between them
  COMPANIONS: 14,
  COMPANION_SIZE: 15,
  COMPANION_STEP: 16,
  MAP: 18,
  BATTLE_SCENE: 19,
  /** Duration of a fight in milliseconds. */
  BATTLE_TIME: 20,
} as const;

/** Values of `$_type` in `GwardEnterCMD`. */
export const GwardEnter = { LEAVE: 0, ENTER: 1, REFRESH: 2 } as const;

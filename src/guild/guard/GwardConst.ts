import { events } from '../../framework/events';

export const GwardConst = {
  // Kinds of fights
  $_COMBAT_TYPE_ATK: 0,
  $_COMBAT_TYPE_SHE: 1,
  $_COMBAT_TYPE_ASSIST: 2,

  // Tabs of the panel with rewards and rankings, in their order
  $_RANK_TAB_ROLE_TASK: 0,
  $_RANK_TAB_GUILD_TASK: 1,
  $_RANK_TAB_ROLE_RANK: 2,
  $_RANK_TAB_GUILD_RANK: 3,
} as const;

/** Added to the kind of a fight, in reports. */
export const ReportSide = {
  /** Against the player. */
  AGAINST: 10,
  /** By a member who helps him. */
  FOR: 20,
} as const;

/** Raised on the model. */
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

/** The constants of its table. */
export const GwardLabel = {
  /** Minutes for which members stand guard before that brings score. */
  PERIOD: 3,
  ATTACKS: 5,
  REVENGES: 6,
  ASSISTS: 7,
  /** The item that stands for the player's score. */
  SCORE: 12,
  /** Seconds between two looks for other targets. */
  REFRESH: 13,
  // Who stands behind an enemy: their cards, their size per 10000, and how far one is from the next
  COMPANIONS: 14,
  COMPANION_SIZE: 15,
  COMPANION_STEP: 16,
  MAP: 18,
  BATTLE_SCENE: 19,
  /** In milliseconds. */
  BATTLE_TIME: 20,
} as const;

/** What the server is told when the player comes, goes, or looks for others. */
export const GwardEnter = { LEAVE: 0, ENTER: 1, REFRESH: 2 } as const;

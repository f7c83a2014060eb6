import { events } from '../../framework/events';

export const GwardConst = {
  // Kinds of fights
  $_COMBAT_TYPE_ATK: 0,
  /** Revenge for an attack. */
  $_COMBAT_TYPE_SHE: 1,
  /** Help for another member. */
  $_COMBAT_TYPE_ASSIST: 2,

  // Tabs of the panel with rewards and rankings, in this order
  $_RANK_TAB_ROLE_TASK: 0,
  $_RANK_TAB_GUILD_TASK: 1,
  $_RANK_TAB_ROLE_RANK: 2,
  $_RANK_TAB_GUILD_RANK: 3,
} as const;

/** The type of a report is the kind of the fight. One of these values is added if the player was not the attacker. */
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

/** Ids of the settings in `GwardDicCVO.$_labelObj`. */
export const GwardLabel = {
  /** Interval in minutes at which each player earns score without a fight (guard duty). */
  PERIOD: 3,
  // Maximum number of fights of each kind
  ATTACKS: 5,
  REVENGES: 6,
  ASSISTS: 7,
  /** Item that represents the player's score. */
  SCORE: 12,
  /** Seconds until the player can request new opponents again. */
  REFRESH: 13,
  // Companions: the figures that walk behind the enemy in each row of `GwardShouweiView`
  /** Card ids, separated by commas. */
  COMPANIONS: 14,
  /** Scale of the figures. 10,000 is their full size. */
  COMPANION_SIZE: 15,
  /** Horizontal distance between two figures in pixels. */
  COMPANION_DISTANCE: 16,

  /** Scene id of the map behind the screen. */
  MAP: 18,
  /** Scene id of the fights. */
  BATTLE_SCENE: 19,
  /** Time limit of a fight in milliseconds. */
  BATTLE_TIME: 20,
} as const;

/** Values of `$_type` in `GwardEnterCMD`. */
export const GwardEnter = { LEAVE: 0, ENTER: 1, REFRESH: 2 } as const;

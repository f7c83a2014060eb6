import { events } from '../../framework/events';

export const GPointConst = {
  // State of the reward for the last contest: the player can claim it, or has claimed it. 0 if he gets none
  $_CAN_GET: 1,
  $_GET_END: 2,

  // Result of the contest for the player's guild; 0 before it is known
  $_WIN: 1,
  $_FAIL: 2,

  // Guild whose strongholds the map shows
  $_TAB_ENMY: 1,
  $_TAB_SELF: 2,

  // Colours of the strongholds of the two guilds, then pictures of their flags
  $_CITY_RED: 1,
  $_CITY_BLUE: 2,
  $_TAG_RED: 'jdqdz_qizi1_png',
  $_TAG_BLUE: 'jdqdz_qizi2_png',
} as const;

/** Events of `GPointModel`. */
export const GPointEvent = events(
  'RECORD_ANIM',
  'CHANGE_RECORD_LIST',
  'GET_REWARD',
  'CHALLENGE_BACK',
  'CHALLENGE_COUNT',
  'BUFF_LV',
  'ONE_POINT_DATA',
  'POINT_DATA',
  'GUILD_DATA',
  'ENTER_VIEW',
  'REWARD_STATE',
  'MING_COUNT',
  'ACT_BEGIN',
  'CHECK_RED',
);

/** Ids of the settings in the table. */
export const GPointLabel = {
  /** Maximum number of challenges per player and contest. */
  CHALLENGES: 1,
  /** Time limit of a fight. */
  FIGHT_SECONDS: 2,
  /** Time that a player must wait after a challenge. */
  PAUSE_SECONDS: 3,
  // Maximum number of participants per guild on Wednesdays and on other days
  WEDNESDAY_PLACES: 4,
  PLACES: 5,
  /** Id of the battle map. */
  SCENE: 6,
  // Names of the pictures in the corner of the reward icon, for the winning and the losing guild
  WIN_MARK: 20,
  FAIL_MARK: 21,
} as const;

import { events } from '../../framework/events';

export const GPointConst = {
  // The reward of the last contest; any other state is none
  $_CAN_GET: 1,
  $_GET_END: 2,

  // How it went for the guild; 0 before that
  $_WIN: 1,
  $_FAIL: 2,

  // Whose strongholds the map shows
  $_TAB_ENMY: 1,
  $_TAB_SELF: 2,

  // The colours of strongholds, and the pictures of flags
  $_CITY_RED: 1,
  $_CITY_BLUE: 2,
  $_TAG_RED: 'jdqdz_qizi1_png',
  $_TAG_BLUE: 'jdqdz_qizi2_png',
} as const;

/** Raised on the model. */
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

export const GPointLabel = {
  CHALLENGES: 1,
  // Seconds
  FIGHT_TIME: 2,
  REST: 3,
  // Places of a guild
  WEDNESDAY_PLACES: 4,
  PLACES: 5,
  SCENE: 6,
  // Marks on the title among the rewards
  WIN_MARK: 20,
  FAIL_MARK: 21,
} as const;

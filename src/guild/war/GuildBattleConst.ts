import { events } from '../../framework/events';

/** Constants of the guild war, in which the guilds fight for chapters: places on a map, each with a boss. */
export const GuildBattleConst = {
  // Types of rankings: guilds or players
  $_RANK_TYPE_GUILD: 1,
  $_RANK_TYPE_SELF: 2,
  /** Chapter number for the total ranking. */
  $_TOTAL_RANK_INDEX: 0,
  /** Id of the activity icon. */
  $_ACT_ID: 21,
  /** Id of the most valuable chapter. */
  $_MAX_QUALITY_ID: 9,
} as const;

/** Events of `GuildBattleModel`. */
export const GuildBattleEvent = events<{
  $_RANK_INFO: [[chapter: number, type: number]];
  $_SELF_GUILD_INFO: [type: number];
  $_SELF_INFO: [type: number];
  $_SINGLE_BOX: [box: number];
}>()(
  /** The player's challenges have changed. Also raised at midnight. */
  '$_CHALLENGE_INFO',
  '$_FOCUS',
  '$_FOCUS_MEMBER',
  '$_OCCPUY_INFO',
  '$_BE_OCCUPY',
  '$_ALL_BOX',
  '$_SINGLE_BOX',
  '$_POST_TAX',
  '$_SELF_GUILD_INFO',
  '$_SELF_INFO',
  '$_RANK_INFO',
  '$_ALL_GUILD_BASE_INFO',
);

/** Ids of the war's settings in the table. Times are in seconds unless stated otherwise. */
export const GuildWarLabel = {
  /** Free challenges. */
  CHALLENGES: 1,
  /** Time that a player must wait after a challenge. */
  PAUSE: 2,
  /** Time that the guild's master must wait before he can mark another chapter. */
  MARK_PAUSE: 3,
  /** Days of the war, separated by commas. 1 is Monday. */
  DAYS: 4,
  /** Hours at which the war begins and ends, separated by a comma. */
  HOURS: 5,
  /** Hours between which boxes can be opened, separated by a comma. */
  BOX_HOURS: 6,
  /** Number of boxes per guild. */
  BOXES: 7,
  /** Time limit of a fight, in milliseconds. */
  FIGHT: 9,
  /** Time for which a chapter stays marked. */
  MARK: 11,
} as const;

/** Centre and size of each chapter's picture on the map. */
export const CITIES = [
  { x: 392, y: 944, width: 80, height: 110 },
  { x: 164, y: 930, width: 80, height: 110 },
  { x: 592, y: 862, width: 80, height: 110 },
  { x: 362, y: 754, width: 135, height: 152 },
  { x: 118, y: 690, width: 135, height: 152 },
  { x: 594, y: 630, width: 135, height: 152 },
  { x: 330, y: 534, width: 135, height: 152 },
  { x: 112, y: 400, width: 135, height: 152 },
  { x: 438, y: 272, width: 214, height: 233 },
] as const;

import { events } from '../../framework/events';

export const GuildBattleConst = {
  // The two kinds of rankings
  $_RANK_TYPE_GUILD: 1,
  $_RANK_TYPE_SELF: 2,
  /** The ranking over all chapters. */
  $_TOTAL_RANK_INDEX: 0,
  /** Its activity icon. */
  $_ACT_ID: 21,
  /** The best of the chapters, which all guilds want. */
  $_MAX_QUALITY_ID: 9,
} as const;

/** Raised on the model. */
export const GuildBattleEvent = events(
  /** Also by a new day, and when the time of the activity icon is up. */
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

/** The constants of the war. Times are seconds. */
export const GuildWarLabel = {
  /** Challenges that cost nothing. */
  CHALLENGES: 1,
  /** Between two challenges. */
  REST: 2,
  /** Between two marks of the guild's master. */
  FOCUS_REST: 3,
  /** Days of the week, Monday the first: 2,5 */
  DAYS: 4,
  /** From when until when chapters can be challenged: 10,20 */
  HOURS: 5,
  /** Boxes can be opened then. */
  BOX_HOURS: 6,
  BOXES: 7,
  /** Milliseconds that a fight lasts. */
  FIGHT: 9,
  /** How long a mark shows. */
  FOCUS: 11,
} as const;

/** Where the chapters stand on the map, by the middle of their pictures, and how large these are. */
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

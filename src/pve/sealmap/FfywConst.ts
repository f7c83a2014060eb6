import { events } from '../../framework/events';

/** State that the views of the seal map share. */
export const FfywConst = {
  /** Id of the point on the map that the player has selected. 0 means the recommended one. */
  $_bossid: 0,
};

/**
 * Events of the model. `$_CHANGE_ICON`: the player has selected another point on the map. `$_BEIQIANG`: the player has
 * lost a point to another player. `$_FRESH_BEIQIANG`: he has seen the notice about this loss. `$_DANMU`: a comment has
 * arrived.
 */
export const FyywEvent = events(
  '$_ALL_INFO',
  '$_ONE_INFO',
  '$_COUNT',
  '$_CHALLENGE',
  '$_TIMEOVER',
  '$_BEIQIANG',
  '$_FRESH_BEIQIANG',
  '$_DANMU',
  '$_CHANGE_ICON',
);

/** Ids of the rows in the table of constants, `FfywDesCVO`. */
export const SealMapConstant = {
  CHALLENGES_PER_DAY: 2,
  /** Time limit of a fight. */
  FIGHT_SECONDS: 4,
  SCENE: 5,
  EXTRA_CHALLENGE_ITEM: 7,
  /** Seconds between two comments of a player. */
  COMMENT_COOLDOWN: 8,
  /** Each of these seven rows contains an hour at which the map is reset. */
  RESET_HOURS: [9, 10, 11, 12, 13, 14, 15],
} as const;

/** Text keys of the comments that players can send to all others. The ids of the comments are 1-based. */
export const comments = ['ffywIV8', 'ffywIV9', 'ffywIV10'] as const;

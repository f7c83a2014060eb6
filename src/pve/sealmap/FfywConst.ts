import { events } from '../../framework/events';

/** State that the views of the seal map share. */
export const FfywConst = {
  /** Point that the player has selected. 0 means the recommended one. */
  $_bossid: 0,
};

/** Raised on the model. */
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

/** Ids in the constants table. */
export const FfywLabel = {
  /** Challenges a day. */
  CHALLENGES: 2,
  /** Time limit of a fight in seconds. */
  TIME: 4,
  SCENE: 5,
  /** Item that gives an additional challenge. */
  MORE: 7,
  /** Seconds between two comments of a player. */
  COMMENT_REST: 8,
  /** Hours at which the map is reset. */
  RESETS: [9, 10, 11, 12, 13, 14, 15],
} as const;

/** Text keys of the comments. Comment ids are 1-based. */
export const comments = ['ffywIV8', 'ffywIV9', 'ffywIV10'] as const;

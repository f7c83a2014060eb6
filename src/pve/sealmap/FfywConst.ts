import { events } from '../../framework/events';

/** What the screens of the seal map share. */
export const FfywConst = {
  /** The point that the player has chosen; 0 follows the recommended one. */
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

/** The constants of the seal map. */
export const FfywLabel = {
  /** Challenges a day. */
  CHALLENGES: 2,
  /** Seconds that a fight lasts. */
  TIME: 4,
  SCENE: 5,
  /** The item that gives one more challenge. */
  MORE: 7,
  /** Seconds from one comment to the next. */
  COMMENT_REST: 8,
  /** The hours at which the map begins anew. */
  RESETS: [9, 10, 11, 12, 13, 14, 15],
} as const;

/** The keys of what players call to each other, by the numbers of the comments less one. */
export const comments = ['ffywIV8', 'ffywIV9', 'ffywIV10'] as const;

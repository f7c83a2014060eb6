export const GuideStatus = {
  /** No step shows: the next guide may begin. */
  $_IDLE: 0,
  /** A step waits for its target. */
  $_WAITTING: 1,
  /** The player is shown what to tap. */
  $_SHOWING: 2,
  /** There is no role to guide. */
  $_CLOSE: 3,
} as const;
export type GuideStatus = (typeof GuideStatus)[keyof typeof GuideStatus];

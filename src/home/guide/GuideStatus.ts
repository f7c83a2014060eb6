export const GuideStatus = {
  /** No step is shown; the next guide may start. */
  $_IDLE: 0,
  /** The step waits for its target. */
  $_WAITTING: 1,
  /** The player sees what to tap. */
  $_SHOWING: 2,
  /** No role is in the game. */
  $_CLOSE: 3,
} as const;
export type GuideStatus = (typeof GuideStatus)[keyof typeof GuideStatus];

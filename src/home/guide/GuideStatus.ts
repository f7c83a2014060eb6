/** States of `GuideModel`. */
export const GuideStatus = {
  /** No guide is running, so the next one may start. */
  $_IDLE: 0,
  /** A guide is running, but the target of its current step is not marked yet. */
  $_WAITTING: 1,
  /** The target of the current step is marked. */
  $_SHOWING: 2,
  /** No role is in the game. */
  $_CLOSE: 3,
} as const;
export type GuideStatus = (typeof GuideStatus)[keyof typeof GuideStatus];

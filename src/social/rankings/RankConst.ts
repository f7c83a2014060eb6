import { events } from '../../framework/events';

export const RankConst = {
  /** Its values are checkpoints of the main line. */
  $_RANK_TYPE_JUQING: 3,
  /** Rankings that grow with the player, wherever he is. */
  POWER: 1,
  LEVEL: 2,
  /** From this place on somebody is not listed. */
  UNRANKED: 999,
  /** In the place of a threshold: all that can be claimed. */
  ALL: 0,
} as const;

/** Raised on the model. */
export const RankEvent = events(
  ...(['$_OPEN_RANK', '$_RANK_LIKE', '$_RANK_LIST'] as const),
  ...(['$_RANK_TOP5', '$_RANK_STAGE_AWARD', '$_RANK_STAGE_AWARD_INFO'] as const),
);

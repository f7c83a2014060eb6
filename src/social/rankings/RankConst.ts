import { events } from '../../framework/events';

export const RankConst = {
  /** Type of the campaign ranking. Its values are checkpoints. */
  $_RANK_TYPE_JUQING: 3,
  // Types of the rankings by power and by level
  POWER: 1,
  LEVEL: 2,
  /** A player with this rank or a higher number is not listed. */
  UNRANKED: 999,
  /** Value of `$_cond` with which `RankStageAwardCMD` claims the rewards of all reached stages. */
  ALL: 0,
} as const;

/** Events of `RankModel`. */
export const RankEvent = events<{
  $_OPEN_RANK: [type: number];
  $_RANK_LIKE: [type: number];
  $_RANK_LIST: [type: number];
  $_RANK_STAGE_AWARD: [stage: number];
}>()('$_OPEN_RANK', '$_RANK_LIKE', '$_RANK_LIST', '$_RANK_TOP5', '$_RANK_STAGE_AWARD', '$_RANK_STAGE_AWARD_INFO');

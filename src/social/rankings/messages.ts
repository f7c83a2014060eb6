import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i16, i32, i64, list } from '../../framework/layout';
import { placeRow, stageRow, topRow, winnerRow } from './records';

const model = () => models.f_getRank();
const type = { $_type: i16 };
/** A stage of a ranking is a value with a reward for every player who reaches it. `$_cond` is this value. */
const stage = { ...type, $_cond: i32 };

/** Requests the list of rankings with their first players. */
export class RankInfoCMD extends message(Protocol.$_CMD_RANK_INFO, { answer: { $_list: list(topRow) } }) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_rankTypeList($_list);
  }
}
/** Likes the first player of a ranking. The response lists the rankings for which the server has counted this. */
export class RankLikeCMD extends message(Protocol.$_CMD_RANK_LIKE, {
  once: true,
  ask: { ...type, $_roleId: i64 },
  answer: { $_types: list(i16) },
}) {
  protected override f_onAnswer({ $_types }: Answer<this>): void {
    for (const liked of $_types) model().f_rankLike(liked);
  }
}
/** Requests the players of one ranking. `once` because the screen requests a ranking twice when it opens with it. */
export class RankListCMD extends message(Protocol.$_CMD_RANK_LIST, {
  once: true,
  ask: type,
  answer: { ...type, $_myRank: i32, $_myValue: i32, $_info: list(placeRow) },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    model().f_getRankDetailList(values);
  }
}
/** Requests the first five players who reached a stage. */
export class RankTop5CMD extends message(Protocol.$_CMD_RANK_TOP5, {
  ask: stage,
  answer: { ...stage, $_info: list(winnerRow) },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    model().f_getTop5List(values);
  }
}
/** Claims the reward of a stage. If `$_cond` is `RankConst.ALL`, claims the rewards of all reached stages. */
export class RankStageAwardCMD extends message(Protocol.$_CMD_RANK_STAGE_AWARD, {
  once: true,
  ask: stage,
  answer: stage,
}) {
  protected override f_onAnswer({ $_type, $_cond }: Answer<this>): void {
    model().f_awardState($_type, $_cond);
  }
}
/** Requests the stages of a ranking, and the player's own value. */
export class RankStageAwardInfoCMD extends message(Protocol.$_CMD_RANK_STAGE_AWARD_INFO, {
  ask: type,
  answer: { ...type, $_myValue: i32, $_info: list(stageRow) },
}) {
  protected override f_onAnswer({ $_type, $_myValue, $_info }: Answer<this>): void {
    model().f_getAwardList($_type, $_myValue, $_info);
  }
}

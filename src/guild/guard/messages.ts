/*
 * Defines the messages of the guild guard event and passes their answers on to the event's model.
 * Each class joins a protocol entry to the layout of its answer and, where the client sends
 * values, of its request. Where a handler hands over a whole answer, the field names are also
 * those of the model, so renaming one means renaming both. Views do not read the answers
 * themselves: an event tells them to look at the model again.
 */
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { flag, i8, i16, i32, i64, list, rows } from '../../framework/layout';
import { GwardEvent } from './GwardConst';
import { GwardAtkInfo, GwardGuildRankInfo, GwardReportInfo, GwardRoleRankInfo, GwardShouweiInfo } from './records';

/**
 * Looked up on each call, so loading this module does not need the model yet.
 */
const model = () => models.f_getGward();

// The player's fights, scores and rewards

export class GwardRoleInfoCMD extends message(Protocol.$_CMD_GWARD_ROLE_INFO, {
  answer: {
    $_atkCnt: i16,
    $_sheCnt: i16,
    $_assistCnt: i16,
    $_atkBuy: i16,
    $_sheBuy: i16,
    $_assistBuy: i16,
    $_roleTaskIds: list(i16),
    $_guildTaskIds: list(i16),
    $_combatAddTs: i32,
  },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    // Supplies the two lists of claimed ids that `GwardTaskGainCMD` later extends.
    model().f_take(values, GwardEvent.$_ROLE_INFO);
  }
}
export class GwardRoleScoreCMD extends message(Protocol.$_CMD_GWARD_ROLE_SCORE, { answer: { $_curScore: i32 } }) {
  protected override f_onAnswer(values: Answer<this>): void {
    model().f_take(values, GwardEvent.$_SCORE);
  }
}
export class GwardGuildScoreCMD extends message(Protocol.$_CMD_GWARD_GUILD_SCORE, {
  answer: { $_curGuildScore: i32 },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    // Shares its event with the player's own score, so a listener that shows both has to follow
    // just one event.
    model().f_take(values, GwardEvent.$_SCORE);
  }
}
/** Updates a single number, see `GwardModel.f_updCnt`. */
export class GwardUpdCntCMD extends message(Protocol.$_CMD_GWARD_UPD_CNT, { answer: { $_key: i8, $_value: i32 } }) {
  protected override f_onAnswer({ $_key, $_value }: Answer<this>): void {
    model().f_updCnt($_key, $_value);
  }
}
/** Claims a reward for the player's own score (0) or the guild's (1). */
export class GwardTaskGainCMD extends message(Protocol.$_CMD_GWARD_TASK_GAIN, {
  once: true,
  ask: { $_type: i8, $_taskId: i8 },
  answer: { $_type: i8, $_taskId: i8 },
}) {
  protected override f_onAnswer({ $_type, $_taskId }: Answer<this>): void {
    const { $_roleTaskIds, $_guildTaskIds } = model();
    // Builds a new array instead of pushing into the model's own one, and names only the list that
    // changes. For type 1 and task 3, guild ids [1, 2] give `{ $_guildTaskIds: [1, 2, 3] }`, and
    // the player's ids are not mentioned.
    const claimed = $_type
      ? { $_guildTaskIds: [...$_guildTaskIds, $_taskId] }
      : { $_roleTaskIds: [...$_roleTaskIds, $_taskId] };
    model().f_take(claimed, GwardEvent.$_TASK_GAIN);
  }
}
/** Buys a fight of the kind `$_type`. The server then sends the new numbers. */
export class GwardBuyCntCMD extends message(Protocol.$_CMD_GWARD_BUY_CNT, {
  once: true,
  ask: { $_type: i8 },
  answer: { $_result: i32 },
}) {}

// Fights. The server starts the fights of the `GwardCombat…CMD` messages with `ArenaCombatCMD`

/** Opens or closes the screen, or requests new opponents. `$_type` is a value of `GwardEnter`. */
export class GwardEnterCMD extends message(Protocol.$_CMD_GWARD_ENTER, {
  ask: { $_type: i8 },
  answer: { $_isCross: flag, $_atkList: list(rows(GwardAtkInfo)) },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    // `Object.assign` returns the model itself, so the event is raised after the fields are
    // written. Listeners thus find the new opponents together with the `$_isCross` that decides
    // whether their names include the server.
    Object.assign(model(), values).raise(GwardEvent.$_ENTER);
  }
}
export class GwardCombatAtkCMD extends message(Protocol.$_CMD_GWARD_COMBAT_ATK, {
  once: true,
  ask: { $_tarRid: i64 },
  answer: { $_result: i32 },
}) {}
export class GwardCombatSheCMD extends message(Protocol.$_CMD_GWARD_COMBAT_SHE, {
  once: true,
  ask: { $_tarRid: i64 },
  answer: { $_result: i32 },
}) {}
export class GwardCombatAssistCMD extends message(Protocol.$_CMD_GWARD_COMBAT_ASSIST, {
  once: true,
  ask: { $_assistRid: i64, $_tarRid: i64 },
  answer: { $_result: i32 },
}) {}
/** Asks the guild for help against an enemy who has beaten the player. */
export class GwardGuildAssistCMD extends message(Protocol.$_CMD_GWARD_GUILD_ASSIST, {
  once: true,
  ask: { $_tarRid: i64 },
  answer: { $_result: i32 },
}) {}

// Lists

export class GwardOpenShouweiCMD extends message(Protocol.$_CMD_GWARD_OPEN_SHOUWEI, {
  answer: {
    $_shouweiTs: i32,
    $_shouweiAdd1: i32,
    $_shouweiAdd2: i32,
    $_shouweiList: list(rows(GwardShouweiInfo)),
  },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    Object.assign(model(), values).raise(GwardEvent.$_OPEN_SHOUWEI);
  }
}
export class GwardReportListCMD extends message(Protocol.$_CMD_GWARD_REPORT_LIST, {
  answer: { $_reportList: list(rows(GwardReportInfo)) },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    Object.assign(model(), values).raise(GwardEvent.$_REPORT_LIST);
  }
}
export class GwardRoleRankCMD extends message(Protocol.$_CMD_GWARD_ROLE_RANK, {
  answer: { $_rankList: list(rows(GwardRoleRankInfo)), $_rank: i32, $_scoreTotal: i32 },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    // `$_rank` and `$_scoreTotal` of the answer are the player's own. The rows of `$_rankList`
    // have fields with the same names for the players they describe.
    Object.assign(model(), values).raise(GwardEvent.$_ROLE_RANK);
  }
}
export class GwardGuildRankCMD extends message(Protocol.$_CMD_GWARD_GUILD_RANK, {
  answer: { $_guildRankList: list(rows(GwardGuildRankInfo)), $_guildRank: i32, $_guildScoreTotal: i32 },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    // These field names differ from those of the players' ranking, so both rankings can be in the
    // model at once and a late answer to one does not overwrite the other.
    Object.assign(model(), values).raise(GwardEvent.$_GUILD_RANK);
  }
}

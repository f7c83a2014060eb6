import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { bool, i8, i16, i32, i64, list, rows } from '../../framework/layout';
import { otherRole, TopTeamRankData, TopTeamReportData, TopTeamRole } from './records';

const model = () => models.f_getTopTeam();

/** Number of attempts that the player has left, and the time at which the next one is restored, in server seconds. */
export class TopTeamChallCountCMD extends message(Protocol.$_CMD_TOP_TEAM_CHALL_COUNT, {
  answer: { $_atkCount: i16, $_ts: i32 },
}) {
  protected override f_onAnswer({ $_atkCount, $_ts }: Answer<this>): void {
    model().f_postAtkCount($_atkCount, $_ts);
  }
}
/** Members of the player's team. */
export class TopTeamInfoCMD extends message(Protocol.$_CMD_TOP_TEAM_INFO, {
  answer: { $_list: list(rows(TopTeamRole)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postTeamInfo($_list);
  }
}

/** Signs the player up for the contest. The server then sends his team, which has only one member. */
export class TopTeamEnrollCMD extends message(Protocol.$_CMD_TOP_TEAM_ENROLL, {
  once: true,
  answer: { $_result: i8 },
}) {}
/** Posts an invitation to join the player's team in a chat channel. */
export class TopTeamInviteCMD extends message(Protocol.$_CMD_TOP_TEAM_INVITE, {
  once: true,
  ask: { $_channel: i8, $_tId: i32 },
  answer: { $_result: i8 },
}) {
  protected override f_onAnswer(): void {
    FloatMsg.f_show(word('teamCallSent'));
  }
}
/** Applies for a place in a captain's team. The server then sends the new list of the player's applications. */
export class TopTeamApplyCMD extends message(Protocol.$_CMD_TOP_TEAM_APPLY, {
  once: true,
  ask: { $_captainId: i64 },
  answer: { $_result: i8 },
}) {
  protected override f_onAnswer(): void {
    FloatMsg.f_show(word('topTeamIV26'));
  }
}
/** Players who want to join the player's team. */
export class TopTeamApplyListCMD extends message(Protocol.$_CMD_TOP_TEAM_APPLY_LIST, {
  answer: { $_list: list(otherRole) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    for (const role of $_list) role.$_applyType = true;
    model().f_postApplyList($_list);
  }
}

/** The other players in the next fight: two on the player's side, then three opponents. */
export class TopTeamCombatCMD extends message(Protocol.$_CMD_TOP_TEAM_COMBAT, {
  answer: { $_list: list(otherRole) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postCombatList($_list);
  }
}
/** The running contest, or the next one. */
export class TopTeamStateCMD extends message(Protocol.$_CMD_TOP_TEAM_STATE, {
  answer: { $_actType: i8, $_startTime: i32, $_endTime: i32 },
}) {
  protected override f_onAnswer({ $_actType, $_startTime, $_endTime }: Answer<this>): void {
    model().f_postActState($_actType, $_startTime, $_endTime);
  }
}
/** Requests the captains who are looking for a team-mate. */
export class TopTeamInviteListCMD extends message(Protocol.$_CMD_TOP_TEAM_INVITE_LIST, {
  answer: { $_list: list(otherRole) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postInviteTeamInfo($_list);
  }
}

/**
 * Reports the result of a fight. The result screen opens when the server has answered, also if the server refuses the
 * report and the fight does not count.
 */
export class TopTeamResultCMD extends message(Protocol.$_CMD_TOP_TEAM_RESULT, {
  once: true,
  ask: { $_isWin: bool },
  answer: { $_result: i8, $_isWin: bool },
}) {
  protected override f_onAnswer({ $_isWin }: Answer<this>): void {
    if (acknowledge(TopTeamResultCMD)) modes.settle(SceneType.$_TOP_TEAM, $_isWin);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    if (!acknowledge(TopTeamResultCMD)) return;
    super.f_onRefusal(answer);
    modes.refuse(SceneType.$_TOP_TEAM, answer.$_isWin);
  }
}

/** Captains to whom the player has applied. */
export class TopTeamSelfInviteListCMD extends message(Protocol.$_CMD_TOP_TEAM_SELF_INVITE_LIST, {
  answer: { $_ids: list(i64) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    model().f_postSelfApplyList($_ids);
  }
}
/** The ranking of all teams. */
export class TopTeamRankCMD extends message(Protocol.$_CMD_TOP_TEAM_RANK, {
  answer: { $_list: list(rows(TopTeamRankData)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postRank(new Map($_list.map((team) => [team.$_rank, team])));
  }
}
/** Accepts or rejects an applicant. The server then sends the new list of applicants. */
export class TopTeamAcceptCMD extends message(Protocol.$_CMD_TOP_TEAM_ACCEPT, {
  once: true,
  ask: { $_rId: i64, $_isAccept: bool },
  answer: { $_result: i8 },
}) {}
/** The team's past fights. */
export class TopTeamReportCMD extends message(Protocol.$_CMD_TOP_TEAM_REPORT, {
  answer: { $_list: list(rows(TopTeamReportData)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postReport($_list);
  }
}

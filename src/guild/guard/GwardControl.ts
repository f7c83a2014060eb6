import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  GwardBuyCntCMD,
  GwardCombatAssistCMD,
  GwardCombatAtkCMD,
  GwardCombatSheCMD,
  GwardEnterCMD,
  GwardGuildAssistCMD,
  GwardGuildRankCMD,
  GwardOpenShouweiCMD,
  GwardReportListCMD,
  GwardRoleRankCMD,
  GwardTaskGainCMD,
} from './messages';

export class GwardControl extends BaseControl_T {
  /** One of `GwardEnter`. */
  f_enter($_type: number): void {
    send(GwardEnterCMD, { $_type });
  }
  f_combatAtk($_tarRid: number): void {
    send(GwardCombatAtkCMD, { $_tarRid });
  }
  /** Revenge. */
  f_combatShe($_tarRid: number): void {
    send(GwardCombatSheCMD, { $_tarRid });
  }
  /** Fights an enemy for the member who has called. */
  f_combatAssist($_assistRid: number, $_tarRid: number): void {
    send(GwardCombatAssistCMD, { $_assistRid, $_tarRid });
  }
  f_guildRank(): void {
    send(GwardGuildRankCMD);
  }
  f_roleRank(): void {
    send(GwardRoleRankCMD);
  }
  f_openShouwei(): void {
    send(GwardOpenShouweiCMD);
  }
  f_reportList(): void {
    send(GwardReportListCMD);
  }
  /** One more fight of a kind. */
  f_buyCount($_type: number): void {
    send(GwardBuyCntCMD, { $_type });
  }
  /** 0 claims for the player's own score, 1 for that of the guild. */
  f_taskGain($_type: number, $_taskId: number): void {
    send(GwardTaskGainCMD, { $_type, $_taskId });
  }
  f_guildAssist($_tarRid: number): void {
    send(GwardGuildAssistCMD, { $_tarRid });
  }
}

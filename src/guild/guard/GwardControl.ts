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
  /**
   * Tells the server that the player opens or closes the screen, or requests new opponents. `$_type` is a value of
   * `GwardEnter`.
   */
  f_enter($_type: number): void {
    send(GwardEnterCMD, { $_type });
  }
  f_combatAtk($_tarRid: number): void {
    send(GwardCombatAtkCMD, { $_tarRid });
  }
  /** Takes revenge on an enemy who has beaten the player. */
  f_combatShe($_tarRid: number): void {
    send(GwardCombatSheCMD, { $_tarRid });
  }
  /** Fights an enemy for a member who has asked for help. */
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
  /** Buys another fight. `$_type` is one of `GwardConst.$_COMBAT_TYPE_…`. */
  f_buyCount($_type: number): void {
    send(GwardBuyCntCMD, { $_type });
  }
  /** Claims a reward for the player's own score (`$_type` 0) or the guild's (1). */
  f_taskGain($_type: number, $_taskId: number): void {
    send(GwardTaskGainCMD, { $_type, $_taskId });
  }
  /** Asks the guild for help against an enemy who has beaten the player. */
  f_guildAssist($_tarRid: number): void {
    send(GwardGuildAssistCMD, { $_tarRid });
  }
}

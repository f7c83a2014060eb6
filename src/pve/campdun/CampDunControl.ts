import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { CampStLevCMD, CampStPhaseCMD, CampStSkillCMD } from '../campstamps/messages';
import { CampDunAwardCMD, CampDunCombatCMD, CampDunCPCMD } from './messages';

/** The message contains the damage as a signed 32-bit integer. */
const MAX_DAMAGE = 2 ** 31 - 1;

/** Sends requests. `$_type` is the camp, `$_hard` is the difficulty. */
export class CampDunControl extends BaseControl_T {
  /** Requests a fight. `$_battleIds` are the ids of the heroes. */
  f_sendCombat($_type: number, $_hard: number, $_battleIds: number[]): void {
    send(CampDunCombatCMD, { $_type, $_hard, $_battleIds });
  }
  /** Reports the total damage of a fight. */
  f_sendCP($_type: number, $_hard: number, $_point: number): void {
    sendReliably(CampDunCPCMD, { $_type, $_hard, $_point: Math.min($_point, MAX_DAMAGE) });
  }
  /** Sweeps a difficulty, which gives its rewards without a fight. */
  f_sendAward($_type: number, $_hard: number): void {
    send(CampDunAwardCMD, { $_type, $_hard });
  }

  // Camp stamps

  /** Raises a stamp to its next level. */
  f_sendStLev($_type: number): void {
    send(CampStLevCMD, { $_type });
  }
  /** Advances a stamp to its next phase. */
  f_sendStPhase($_type: number): void {
    send(CampStPhaseCMD, { $_type });
  }
  /** Raises a stamp skill to its next level. */
  f_sendSkill(id: number): void {
    send(CampStSkillCMD, { id });
  }
}

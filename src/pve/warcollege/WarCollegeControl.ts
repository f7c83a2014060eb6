import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  WarCollegeAttackCMD,
  WarCollegeBuyCMD,
  WarCollegeFocusCMD,
  WarCollegeFocusListCMD,
  WarCollegeFocusUpdateCMD,
  WarCollegeHurtCMD,
  WarCollegeInfoCMD,
  WarCollegeShareCMD,
  WarCollegeSummonCMD,
  WarCollegeTaskAwardCMD,
} from './messages';

/** The message stores the damage as a signed 32-bit integer. */
const MAX_DAMAGE = 2 ** 31 - 1;

export class WarCollegeControl extends BaseControl_T {
  f_sendGetInfo(): void {
    send(WarCollegeInfoCMD);
  }
  f_sendSummon($_type: number): void {
    send(WarCollegeSummonCMD, { $_type });
  }
  f_sendGetFocusList(): void {
    send(WarCollegeFocusListCMD);
  }
  f_sendFocusUpdate(): void {
    send(WarCollegeFocusUpdateCMD);
  }
  f_sendAttack($_teacherId: number, $_type: number): void {
    send(WarCollegeAttackCMD, { $_teacherId, $_type });
  }
  f_sendHurt($_teacherId: number, $_hurt: number): void {
    models.f_getWarCollege().$_fightAward = [];
    sendReliably(WarCollegeHurtCMD, { $_teacherId, $_hurt: Math.min($_hurt, MAX_DAMAGE) });
  }
  /** Invites others to fight the teacher (a boss) that the player has summoned. `$_type` is a value of `ShareType`. */
  f_sendShare($_type: number): void {
    send(WarCollegeShareCMD, { $_type });
  }
  f_sendTaskAward($_rewardId: number): void {
    send(WarCollegeTaskAwardCMD, { $_rewardId });
  }
  f_sendBuyTicket(): void {
    send(WarCollegeBuyCMD);
  }
  f_sendFocus($_teacherId: number): void {
    send(WarCollegeFocusCMD, { $_teacherId });
  }
}

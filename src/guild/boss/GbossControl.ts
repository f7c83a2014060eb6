/*
 * Turns the player's actions in the guild boss event into messages to the server. Each method
 * sends one message and uses no reply. Nothing here checks the attacks left or the waiting time,
 * which `GbossModel` works out.
 */
import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  GbossAtkBossCMD,
  GbossAtkRoleCMD,
  GbossEnterCMD,
  GbossGrabListCMD,
  GbossNoticeRecListCMD,
  GbossShowRoleInfosCMD,
} from './messages';

export class GbossControl extends BaseControl_T {
  /** Tells the server that the player opens or closes the boss screen. */
  f_enter(isEntering: boolean): void {
    // The message carries a number: 1 for opening, 0 for closing.
    send(GbossEnterCMD, { $_isEnter: Number(isEntering) });
  }
  f_atkBoss(): void {
    send(GbossAtkBossCMD);
  }
  f_atkRole($_tarRid: number): void {
    send(GbossAtkRoleCMD, { $_tarRid });
  }
  f_showRoleInfos(): void {
    send(GbossShowRoleInfosCMD);
  }
  f_grabList(): void {
    send(GbossGrabListCMD);
  }
  f_noticeRec(): void {
    send(GbossNoticeRecListCMD);
  }
}

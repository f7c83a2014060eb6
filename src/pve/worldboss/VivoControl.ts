import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  VivoBossGainCMD,
  VivoBuyItemCMD,
  VivoCombatBossCMD,
  VivoCombatPVPCMD,
  VivoEnterCMD,
  VivoGaunzhuCMD,
  VivoGiveUpBossGainCMD,
  VivoGuwuCMD,
  VivoKillGainCMD,
  VivoOpenPanelCMD,
  VivoTaskGainCMD,
  VivoTipsCMD,
} from './messages';

export class VivoControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_openPanel(true);
  }
  f_openPanel($_isOpen: boolean): void {
    send(VivoOpenPanelCMD, { $_isOpen });
  }
  /** Tells the server which boss the player is watching, 0 if there is none. */
  f_enter($_vivoId: number): void {
    send(VivoEnterCMD, { $_vivoId });
  }
  f_combatBoss($_vivoId: number): void {
    send(VivoCombatBossCMD, { $_vivoId });
  }
  /** Attacks a player from the ranking. */
  f_combat($_vivoId: number, rid: number): void {
    send(VivoCombatPVPCMD, { $_vivoId, rid });
  }
  f_guwu($_vivoId: number): void {
    send(VivoGuwuCMD, { $_vivoId });
  }
  f_tips($_isTips: boolean): void {
    send(VivoTipsCMD, { $_isTips });
  }
  f_bossGain($_vivoId: number): void {
    send(VivoBossGainCMD, { $_vivoId });
  }
  f_taskGain(task: number): void {
    send(VivoTaskGainCMD, { $_vivoId: task });
  }
  f_giveUpBoss($_vivoId: number): void {
    send(VivoGiveUpBossGainCMD, { $_vivoId });
  }
  /** `$_type` is one of `VivoPurchase`. */
  f_buyGuwuItem($_type: number): void {
    send(VivoBuyItemCMD, { $_type });
  }
  f_guanzhu($_vivoId: number, isFollowed: boolean): void {
    send(VivoGaunzhuCMD, { $_vivoId, $_guanzhu: isFollowed ? 0 : 1 });
  }
  f_killGain($_vivoId: number): void {
    send(VivoKillGainCMD, { $_vivoId });
  }
}

import { HideConst } from '../../core/config/HideConst';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { nextHashCode } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { BattleEvent } from '../engine/BattleEvent';
import { State } from '../flow/State';
import { BattleBossHome } from './BattleBossHome';
import { BottomBossHome } from './BottomBossHome';

/**
 * Shows the controls of a fight on the home screen: the row of buttons, and either the hero cards or, in a fight
 * between players, a bar with both players. The home screen creates this object and calls `f_showBattle` when the
 * scene changes. `BattleHud` listens for the beginning and end of fights by itself.
 */
export class BattleHud {
  readonly hashCode = nextHashCode();
  $_battleBoss: BattleBossHome | null = null;
  $_bossBottom: BottomBossHome | null = null;
  $_canShowBatle = false;

  constructor() {
    EventFunManager.f_addFun(this.model, BattleEvent.$_CHANGE_STATE, this.f_doChangeState, this);
  }
  private get model() {
    return models.f_getBattle();
  }

  /** Call when the scene changes. `isAllowed` is true if battles can take place in the new scene. */
  f_showBattle(isAllowed: boolean): void {
    this.$_canShowBatle = isAllowed;
    if (isAllowed) this.f_doChangeState();
  }
  /** Hides or shows the controls. `hidden` consists of bits of `HideConst`. */
  f_switchVisible(hidden = 0): void {
    const isShown = !(hidden & HideConst.$_BATTLE);
    this.$_battleBoss?.f_switch(isShown);
    this.$_bossBottom?.f_switch(isShown);
  }

  f_doChangeState(): void {
    if (!this.$_canShowBatle) return;
    if (this.model.f_battleType === State.$_BOSS) this.f_showFight();
    else {
      this.f_close();
      if (this.model.f_battleType === State.$_AUTO_HOOK) this.model.f_isBattle = false;
    }
  }
  private f_showFight(): void {
    const { f_pvpViewData: players } = this.model;
    if (players.$_isShowPvpView) {
      open(ViewId.PVP_BATTLE, players);
      this.$_bossBottom?.f_dispose();
      this.$_bossBottom = null;
    } else {
      Manager_T.$_view.f_hide(ViewId.PVP_BATTLE);
      if (!this.$_bossBottom) {
        this.$_bossBottom = new BottomBossHome();
        this.$_bossBottom.f_switch(true);
        const guide = models.f_getGuide();
        if (guide.f_isGuiding(GuideConst.$_TYPE_MAINLINE_BOSS)) guide.f_battleShowGuide();
      }
    }
    if (this.$_battleBoss) {
      this.$_battleBoss.f_addEvent();
      // The next fight may have other buttons.
      this.$_battleBoss.f_updateView();
    } else {
      this.$_battleBoss = new BattleBossHome();
      this.$_battleBoss.f_switch(true);
    }
  }
  private f_close(): void {
    this.disposeParts();
    Manager_T.$_view.f_hide(ViewId.PVP_BATTLE);
    Manager_T.$_view.f_hide(ViewId.BATTLE_DMG_TONGJI);
  }

  private disposeParts(): void {
    this.$_bossBottom?.f_dispose();
    this.$_battleBoss?.f_dispose();
    this.$_bossBottom = this.$_battleBoss = null;
  }

  f_dispose(): void {
    EventFunManager.f_removeFunAll2(this);
    this.disposeParts();
  }
}

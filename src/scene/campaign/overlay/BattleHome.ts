import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { getTimer } from '../../../engine';
import { EventFunManager } from '../../../framework/EventFunManager';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import type { Text_T } from '../../../framework/ui/layered/Text_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { Color_T } from '../../../framework/util/Color_T';
import { BaseHome } from '../../../home/frame/BaseHome';
import { BattleTimer } from '../../../home/frame/BattleTimer';
import { BattleLev } from './BattleLev';
import { BattleQingBao } from './BattleQingBao';
import { BattleReward } from './BattleReward';
import { BossBtn } from './BossBtn';
import { BoxAward } from './BoxAward';
import { checkGuide } from './guideTargets';
import { KszdBtn } from './KszdBtn';
import { StageAward } from './StageAward';

const TIMER_WIDTH = 157;
const BOSS_BUTTON_WIDTH = 230;

/**
 * Buttons and gauges over the idle battle. They show the name of the checkpoint, the idle rewards, quick fights and the
 * next award. A timer counts down until the player can fight the boss; then a button takes its place.
 */
export class BattleHome extends BaseHome {
  declare private timer: BattleTimer;
  /** Text in front of the timer. */
  declare private timerLabel: Text_T;
  declare private checkpointName: BattleLev;
  declare private bossButton: BossBtn;
  declare private quickFights: KszdBtn;
  declare private quickFightsDot: Image_T;
  declare private intelligence: BattleQingBao;
  /** Gauge of the bounty coins. */
  declare private bounty: BattleReward;
  declare private box: BoxAward;
  declare private award: StageAward;

  private get model() {
    return models.f_getBattle();
  }

  override f_start(): void {
    super.f_start();
    const { $_pool, $_component } = Manager_T;
    this.timer = this.f_addChild($_pool.f_create(BattleTimer), this.$_uiLayer, this.$_uiLayer);
    this.timerLabel = this.f_addChild(
      $_component.f_createText(0, 0, TIMER_WIDTH, 22, Color_T.$_WHITE, 18, 'right', 2),
      this.$_txtLayer,
    );
    this.timerLabel.f_text = word('timeUntilBoss');
    this.checkpointName = this.f_addChild($_pool.f_create(BattleLev), this.$_uiLayer, this.$_uiLayer);
    // `f_countDown` adds the boss button to the screen when the time is up.
    this.bossButton = $_pool.f_create(BossBtn);
    this.quickFights = this.f_addChild(KszdBtn.make(), this.$_uiLayer);
    this.quickFightsDot = this.f_addChild($_component.f_createImage(Pic.RED), this.$_uiLayer);
    this.intelligence = this.f_addChild($_pool.f_create(BattleQingBao), this.$_uiLayer);
    this.bounty = this.f_addChild($_pool.f_create(BattleReward), this.$_uiLayer);
    this.box = this.f_addChild($_pool.f_create(BoxAward), this.$_uiLayer, this.$_uiLayer);
    this.award = this.f_addChild($_pool.f_create(StageAward), this.$_uiLayer);

    this.quickFights.f_click(this.f_openQuick, this);
    const { $_roleDispatcher } = models;
    EventFunManager.f_addFun(this.model, BattleEvent.$_BATTLE_ON_HOOK, this.f_onHook, this);
    EventFunManager.f_addFun(this.model, BattleEvent.$_BATTLE_QUICK_TIMES, this.f_updateQuick, this);
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f_updateQuick, this);
    this.quickFights.f_updateNew();
    this.f_updateQuick();
    this.f_onHook();
  }

  override f_switch(show: boolean): void {
    super.f_switch(show);
    if (!show) return;
    this.bossButton.f_refresh();
    this.f_checkShowGuide();
  }
  override f___resize(width: number, height: number): void {
    this.timer.f_move(Math.floor((width - TIMER_WIDTH) / 2), height - 208);
    this.bossButton.f_move(Math.floor((width - BOSS_BUTTON_WIDTH) / 2), height - 208);
    this.timerLabel.f_move(this.timer.x + 34 - TIMER_WIDTH, this.timer.y + 16);
    this.intelligence.f_move(4, height - 975);
    this.bounty.f_move(4, height - 845);
    this.quickFights.f_move(10, height - 720);
    this.quickFightsDot.f_move(this.quickFights.x + 70, this.quickFights.y);
    this.checkpointName.f_move(299, 605);
    this.box.f_move(0, height - 280);
    this.award.f_move(width - 160, height - 785);
    models.f_getGuide().f_afterResize(this);
  }

  // Parts that the guide and the home screen use

  get f_qingBao(): BattleQingBao {
    return this.intelligence;
  }
  get f_kszd(): KszdBtn {
    return this.quickFights;
  }
  get f_boss(): BossBtn {
    return this.bossButton;
  }
  get f_box(): BoxAward {
    return this.box;
  }
  get f_award(): StageAward {
    return this.award;
  }
  f_showChatView(show: boolean): void {
    this.bossButton.f_showChatView(show);
  }
  f_checkShowGuide(): void {
    this.intelligence.f_updateNew();
    this.award.f_updateNew();
    if (this.model.$_isBattleHook) checkGuide(this);
  }

  // Time until the boss

  private f_onHook(): void {
    const { f_checkPointData: row } = this.model;
    if (row) this.checkpointName.f_name = row.$_name;
    // The event is also raised when a boss battle begins. The timer is hidden then.
    this.f_showTimer(this.model.$_isBattleHook);
    Manager_T.$_render.f_add(this.f_countDown, this, 1000);
    this.f_countDown();
  }
  private f_countDown(): void {
    const { $_isBattleHook, $_battleHookTimer, $_battleHookStartTimer } = this.model;
    this.f_showBoss(false);
    // Another battle is running or has just ended. Show neither the timer nor the button.
    if (!$_isBattleHook) return;
    const isFinished = !GameManager.cvo.f_getCheckPoint().f_getCVO(models.$_role?.$_curBattleCheckPoint ?? 0);
    if ($_battleHookTimer > 0 && !isFinished) {
      if ($_battleHookStartTimer <= 0) return;
      const left = $_battleHookTimer - (getTimer() - $_battleHookStartTimer);
      if (left > 0) {
        this.timer.f_text = left;
        return;
      }
    }
    Manager_T.$_render.f_remove(this.f_countDown, this);
    this.f_showTimer(false);
    this.f_showBoss(true);
  }
  private f_showTimer(show: boolean): void {
    this.timerLabel.visible = show;
    if (show === !!this.timer.parent) return;
    if (show) this.f_addChild(this.timer, this.$_txtLayer, this.$_txtLayer);
    else this.f_removeChild(this.timer);
  }
  private f_showBoss(show: boolean): void {
    if (show) {
      // Behind all other parts
      this.f_addChildAt(this.bossButton, 0);
      for (const [i, layer] of this.bossButton.f_layers.entries()) this.$_uiLayer.addChildAt(layer, i);
      this.bossButton.f_refresh();
    } else if (this.bossButton.parent) this.f_removeChild(this.bossButton);
  }

  // Quick fights

  f_updateQuick(): void {
    const isOpen = GameManager.$_module.f_isOpen(ViewId.QUICK_FIGHT_TIP);
    this.quickFightsDot.visible = isOpen && this.model.$_quickFightFreeCount > 0;
  }
  f_openQuick(): void {
    goTo(ViewId.QUICK_FIGHT_TIP);
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    Manager_T.$_render.f_removeAll(this);
    // The pool only releases children, so release hidden parts separately.
    if (!this.timer.parent) this.timer.f_pool();
    if (!this.bossButton.parent) this.bossButton.f_pool();
    super.release();
  }
}

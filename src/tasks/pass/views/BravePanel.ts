import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverClock } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIBtnGroup } from '../../../framework/ui/widgets/parts/EUIBtnGroup';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { BraveConst } from '../BraveConst';
import type { BraveModel } from '../BraveModel';
import { BravePanelSkin } from '../skins';
import { BraveRewardView } from './BraveRewardView';
import { BraveTaskView } from './BraveTaskView';

const { $_TAB_REWARD, $_TAB_TASK_DAY, $_TAB_TASK_WEEK, $_TAB_TASK_MONTH, $_END_TIME_MONTH } = BraveConst;
const SECOND = 1000;

/** Screen of the battle pass: the progress of the season, and tabs with the levels and the tasks. */
export class BravePanel extends skinned(PersistentView, BravePanelSkin) {
  $_tabType: number = $_TAB_REWARD;
  declare private tabs: EUIBtnGroup;
  declare private buyLvButton: EUIButton;
  declare private buyVIPButton: EUIButton;
  // Contents of the tabs, created when the player first opens them
  private rewards: BraveRewardView | null = null;
  private tasks: BraveTaskView | null = null;
  /** Beginning of the day on which the screen was last drawn, in server seconds. */
  private today = 0;

  private get model(): BraveModel {
    return models.f_getBraveModel();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getBravePath('bg', 'jpg');
    this.tabs = this.tabRow(
      this.onTabSelected,
      [$_TAB_REWARD, this.$_tab1, this.$_tabLabel1],
      [$_TAB_TASK_DAY, this.$_tab2, this.$_tabLabel2],
      [$_TAB_TASK_WEEK, this.$_tab3, this.$_tabLabel3],
      [$_TAB_TASK_MONTH, this.$_tab4, this.$_tabLabel4],
    );
    this.tabs.f___beforeSelected(this.canSelect, this);
    this.tabs.f_selectId = this.$_tabType;
    this.buyLvButton = this.button(this.f_onBuyLv, this.$_buyLvBack, this.$_buyLvTxt);
    this.buyVIPButton = this.button(this.f_onBuyVIP, this.$_buyVIPBack, this.$_buyVIPTxt);
    this.button(this.f_onInfo, this.$_infoBtn);
    this.button(this.goBack, this.$_closeBtn);
    this.every(SECOND, this.f_tick);
    // Draw in the next frame, because `f_show` selects the tab after this method.
    this.drawLater(this.f_drawPanel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, ActivityEvent.$_BRAVE_UPDATE, (isReloaded: boolean) =>
      this.drawLater(isReloaded ? this.f_drawPanel : this.f_drawHead),
    );
  }

  override f_show(tab?: number): void {
    super.f_show();
    this.f_setData(tab);
  }
  f_setData(tab: number = $_TAB_REWARD): void {
    this.f_onTab(tab);
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabType];
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  f_onTab(tab: number): void {
    this.tabs.f_selectId = tab;
  }
  private canSelect({ $_id: tab }: EUIButton): boolean {
    const isLocked = tab === $_TAB_TASK_MONTH && !this.model.f_isVIP;
    if (isLocked) FloatMsg.f_show(word('braveIV6'));
    return !isLocked;
  }
  private onTabSelected(button: EUIButton | undefined): void {
    if (!button || button.$_id === this.$_tabType) return;
    this.$_tabType = button.$_id;
    this.drawLater(this.f_drawPanel);
  }

  f_drawPanel(): void {
    this.today = this.f_midnight();
    this.f_drawHead();
    this.f_drawBody();
  }
  f_drawBody(): void {
    const isReward = this.$_tabType === $_TAB_REWARD;
    if (isReward) {
      this.rewards ??= this.$_bodyLayer.addChild(this.own(new BraveRewardView()));
      this.rewards.f_setData();
    } else {
      this.tasks ??= this.$_bodyLayer.addChild(this.own(new BraveTaskView()));
      this.tasks.f_setData(this.$_tabType);
    }
    if (this.rewards) this.rewards.visible = isReward;
    if (this.tasks) this.tasks.visible = !isReward;
  }
  f_drawHead(): void {
    const { model } = this;
    this.buyLvButton.f_setGray(model.f_isHighest);
    this.$_buyLvTxt.text = word(model.f_isHighest ? 'braveIV22' : 'braveIV5');
    this.buyVIPButton.f_visible = !model.f_isVIP;
    this.$_vipIcon.alpha = model.f_isVIP ? 0 : 1;
    this.$_vipEffect.visible = model.f_isVIP;
    HtmlUtil_T.f_setHtml(this.$_expTxt, word('braveIV1', model.$_nowExp));
    this.$_tabRed1.visible = model.$_rewardRed;
    this.$_tabRed2.visible = model.$_taskRedDay;
    this.$_tabRed3.visible = model.$_taskRedWeek;
    this.$_tabRed4.visible = model.$_taskRedMonth;
    this.$_timeTxt.end = model.f_getEndTime($_END_TIME_MONTH);
  }
  private f_midnight(): number {
    return serverClock().f_getZeroSec();
  }
  f_tick(): void {
    if (this.today !== this.f_midnight()) this.f_drawPanel();
  }

  f_onBuyLv(): void {
    if (!this.model.f_isHighest) open(ViewId.BATTLE_PASS_LEVELS)?.f_setData();
  }
  f_onBuyVIP(): void {
    open(ViewId.BRAVE_BUY_VIP_TIP)?.f_setData();
  }
  f_onInfo(): void {
    const text = word('braveIV24', GameManager.cvo.f_getBraveCVO().f_getVIPRewardLv());
    explain(text);
  }
}

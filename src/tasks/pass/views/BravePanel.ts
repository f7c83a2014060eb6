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
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { BraveConst } from '../BraveConst';
import type { BraveModel } from '../BraveModel';
import { BravePanelSkin } from '../skins';
import { BraveRewardView } from './BraveRewardView';
import { BraveTaskView } from './BraveTaskView';

const { $_TAB_REWARD, $_TAB_TASK_MONTH, $_END_TIME_MONTH } = BraveConst;
const SECOND = 1000;
/** Label of each tab, unselected and selected. */
const TAB_LABELS: readonly (readonly [string, string])[] = [
  ['label_tab_jiangli1_png', 'label_tab_jiangli2_png'],
  ['label_tab_mrrw1_png', 'label_tab_mrrw2_png'],
  ['label_tab_mzrw1_png', 'label_tab_mzrw2_png'],
  ['label_tab_sltz1_png', 'label_tab_sltz2_png'],
];

/** Screen of the battle pass: the progress of the season, and tabs with the levels and the tasks. */
export class BravePanel extends skinned(PersistentView, BravePanelSkin) {
  $_tabType: number = $_TAB_REWARD;
  private tabs: EUIButton[] = [];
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
    const backs = [this.$_tab1, this.$_tab2, this.$_tab3, this.$_tab4];
    const labels = [this.$_tabLabel1, this.$_tabLabel2, this.$_tabLabel3, this.$_tabLabel4];
    this.tabs = backs.map((back, i) => {
      const button = this.button(() => this.f_onTab(i + 1), back, labels[i]);
      button.f_setStyle(0, 'source', Pic.TAB, Pic.TAB_CHOSEN);
      button.f_setStyle(1, 'source', ...TAB_LABELS[i]);
      return button;
    });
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
    if (tab === $_TAB_TASK_MONTH && !this.model.f_isVIP) FloatMsg.f_show(word('braveIV6'));
    else if (tab !== this.$_tabType) {
      this.$_tabType = tab;
      this.drawLater(this.f_drawPanel);
    }
  }

  f_drawPanel(): void {
    this.today = this.f_midnight();
    this.f_drawHead();
    this.f_drawBody();
    for (const [i, button] of this.tabs.entries()) button.f_selected = i + 1 === this.$_tabType;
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

/*
 * Hosts the four tabs of the championship, tells the server which one is open and hands the
 * countdown to them. Selecting a tab leads through onTab to f_drawData, which refreshes the time,
 * shows the view and then requests its data. Views are created on first use, taken off the screen
 * when another tab opens, and kept in $_viewList until f_dispose. Events and a timer that runs
 * each second call f_checkShowWarStop, which swaps the open view for a text about the state when
 * there is nothing to show. The current phase and its remaining seconds are shared through
 * $_cdType and $_cdVal.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { hideMoneyBar, showTopBar } from '../../../core/ui/moneyBar';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import type { EUIBtnGroup } from '../../../framework/ui/widgets/parts/EUIBtnGroup';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { CrossPvpEvent } from '../../crossladder/CrossPvpConst';
import { WeekTab } from '../ChampionshipConst';
import { Kf1v1WeekPanelSkin } from '../skins';
import { Kf1v1WeekGuessView } from './Kf1v1WeekGuessView';
import { Kf1v1WeekQ64View } from './Kf1v1WeekQ64View';
import { Kf1v1WeekRank3View } from './Kf1v1WeekRank3View';
import { Kf1v1WeekWarStopView } from './Kf1v1WeekWarStopView';
import { Kf1v1WeekWarView } from './Kf1v1WeekWarView';
import type { WeekView } from './WeekView';

const model = () => models.f_getCrossPvp();
const { $_MONEY_GOLD, $_MONEY_COIN, $_MONEY_KF1V1_GUESS, $_MONEY_KF1V1_COIN } = MoneyConst;

interface Tab {
  View: new (type: number) => WeekView;
  /** Value of `$_type` in `Kf1v1WeekEnterCMD`. */
  enter: number;
  /** File name of the background. */
  back: string;
}
/**
 * Indexed by $_tabType, so the position of an entry has to match its value in WeekTab. The enter
 * numbers do not follow that order: the third entry has 4 and the fourth has 3.
 */
const tabs: readonly Tab[] = [
  { View: Kf1v1WeekRank3View, enter: 1, back: 'bg2' },
  { View: Kf1v1WeekWarView, enter: 2, back: 'bg_01' },
  { View: Kf1v1WeekGuessView, enter: 4, back: 'bg_01' },
  { View: Kf1v1WeekQ64View, enter: 3, back: 'bg_01' },
];

/** Main screen of the weekly championship with its tabs. */
export class Kf1v1WeekPanel extends skinned(ScreenView, Kf1v1WeekPanelSkin) {
  static readonly $_TAB_TYPE_RANK3 = WeekTab.RANK3;
  static readonly $_TAB_TYPE_WAR = WeekTab.WAR;
  static readonly $_TAB_TYPE_JC = WeekTab.JC;
  static readonly $_TAB_TYPE_RANK64 = WeekTab.RANK64;

  $_tabType: number = WeekTab.RANK3;
  /**
   * Views created so far, at most one per tab, including those that are off the screen.
   */
  $_viewList: WeekView[] = [];
  $_curView: WeekView | null = null;
  /** Arguments for the selected tab. */
  $_viewData: readonly unknown[] | null = null;
  /** Text about the state of the championship. It replaces a tab that has no fight to show. */
  $_warStopView: Kf1v1WeekWarStopView | null = null;
  /** The current phase, a value of `Phase`. */
  $_cdType = 0;
  /** Seconds until it ends. */
  $_cdVal = 0;
  /**
   * Null until f_configUI has run; f_setData and f_dispose use this to tell whether the screen has
   * been built.
   */
  private tabs: EUIBtnGroup | null = null;
  /** Value of `f_isWeekStarting` when the second was last drawn. */
  private wasStarting = false;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_closeBtn);
    this.tabs = this.tabRow(
      this.onTab,
      [WeekTab.RANK3, this.$_btnTab0, this.$_btnTabLabel0],
      [WeekTab.WAR, this.$_btnTab1, this.$_btnTabLabel1],
      [WeekTab.JC, this.$_btnTab2, this.$_btnTabLabel2],
      [WeekTab.RANK64, this.$_btnTab3, this.$_btnTabLabel3],
    );
    // Start value for the comparison in f_secondRender, so that the first second does not count as
    // a change.
    this.wasStarting = model().f_isWeekStarting;
    // A tab chosen before the buttons existed was only stored in $_tabType; here it reaches the
    // row of tabs.
    this.tabs.f_selectId = this.$_tabType;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_WEEK_START, $_WEEK_STATUS, $_WEEK_WHEEL_INFO, $_WEEK_BATTLE_INFO } = CrossPvpEvent;
    this.follow(model(), [$_WEEK_START], this.f_sendWeekEnter);
    this.follow(model(), [$_WEEK_STATUS, $_WEEK_WHEEL_INFO, $_WEEK_BATTLE_INFO], this.f_checkShowWarStop);
    this.follow(model(), [$_WEEK_WHEEL_INFO], this.f_drawCd);
    // After a reconnection the server is told again which tab is open, and the tab asks for its
    // data again.
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.f_sendWeekEnter);
    this.every(1000, this.f_secondRender);
  }

  // Called by the view manager

  override f_show(tab?: number, viewData?: readonly unknown[] | null): void {
    super.f_show();
    showTopBar(ViewId.KF1V1_WEEK, (bar) => {
      for (const money of [$_MONEY_GOLD, $_MONEY_COIN]) bar.f_addBtn(money);
      for (const money of [$_MONEY_KF1V1_GUESS, $_MONEY_KF1V1_COIN]) bar.f_addBtn(money, false);
    });
    // Without a tab, the current one and its arguments stay.
    if (tab !== undefined) this.f_setData(tab, viewData);
  }
  f_setData(tab: number, viewData?: readonly unknown[] | null): void {
    this.$_tabType = tab;
    // Stored before the tab is selected, because f_drawView passes these arguments on to the view.
    this.$_viewData = viewData ?? null;
    if (this.tabs) this.tabs.f_selectId = tab;
  }
  override f_getBackData(): unknown[] {
    // Matches the parameters of f_show: the tab, then the arguments for its view. The knock-out
    // tab stores its page and group in $_weekBackData.
    return [this.$_tabType, model().$_weekBackData];
  }
  /** True if the tab with the live fight is open. */
  f_isPlayBattle(): boolean {
    return this.$_tabType === WeekTab.WAR;
  }
  override f_hide(flag = false): boolean {
    // With the flag set, the screen stays open and the money bar is left alone.
    if (flag) return false;
    hideMoneyBar(ViewId.KF1V1_WEEK);
    return super.f_hide();
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
    // Only the open view is resized here; the others catch up in f_drawView when they are opened.
    this.$_curView?.f___resize(this);
    this.$_warStopView?.f___resize(this);
  }
  override f_dispose(): void {
    // Reports 0, which no tab uses as its enter number, and only if the screen was built.
    if (this.tabs) controls.$_crossPvp.f_weekEnter(0);
    // Views of closed tabs are no longer children of $_content, so they have to be reached through
    // the list.
    for (const view of this.$_viewList) view.f_dispose();
    this.$_warStopView?.f_dispose();
    this.$_viewList = [];
    this.$_curView = this.$_warStopView = null;
    super.f_dispose();
  }

  // Tabs

  private onTab(button: EUIButton | undefined): void {
    this.$_tabType = button?.$_id ?? WeekTab.RANK3;
    this.drawLater(this.f_drawData);
  }
  private f_drawData(): void {
    // Comes first because showView hands $_cdType and $_cdVal to the view.
    this.f_drawCd();
    this.f_drawView();
    this.$_back.url = GameManager.$_path.f_getKf1v1Zs(tabs[this.$_tabType].back, 'jpg');
  }
  private f_drawView(): void {
    const { $_tabType: type } = this;
    // Cleared before the view draws, so that the page and group of the knock-out tab are not kept
    // for another tab. The knock-out view fills it again when it draws.
    model().$_weekBackData = null;
    let current = this.$_viewList.find(({ f_viewType }) => f_viewType === type);
    for (const view of this.$_viewList) if (view !== current) this.removeView(view);
    if (!current) {
      current = new tabs[type].View(type);
      this.$_viewList.push(current);
    }
    // Has to be set before the two calls below: f_sendWeekEnter lets this view request its data,
    // and f_checkShowWarStop may take it off the screen again.
    this.$_curView = current;
    this.showView(current);
    if (this.$_viewData) current.f_setData(...this.$_viewData);
    this.f_sendWeekEnter();
    this.f_checkShowWarStop();
    current.f___resize(this);
  }
  private showView(view: WeekView): void {
    // The view can already be in place, since f_checkShowWarStop calls this on every event it
    // follows.
    if (view.parent !== this.$_content) this.$_content.addChild(view);
    view.f_switch(true);
    // Fills in the time at once instead of leaving it until the next second.
    view.f_countdownRender(this.$_cdType, this.$_cdVal);
  }
  private removeView(view: WeekView): void {
    view.f_switch(false);
    // The view stays in $_viewList, so it is reused when its tab opens again.
    view.removeFromParent();
  }
  private f_sendWeekEnter(): void {
    controls.$_crossPvp.f_weekEnter(tabs[this.$_tabType].enter);
    this.$_curView?.f_sendData();
  }
  /** If the open tab has no fight to show, replaces it with a text about the state of the championship. */
  private f_checkShowWarStop(): void {
    const { $_tabType: type, $_curView: view } = this;
    const { f_isWeekStarting: isStageRunning, $_battleWheel, $_weekWheel, $_battleList } = model();
    // The fight has to belong to the current round or a later one and have both players. In round
    // 3, data from round 2 does not count, even with two players.
    const hasFight = $_battleWheel >= $_weekWheel && $_battleList.length === 2;
    // The tab with the live fight needs a running stage and a fight, the betting tab only a
    // running stage. The other two tabs keep their view in any state.
    const showsState = type === WeekTab.WAR ? !(isStageRunning && hasFight) : type === WeekTab.JC && !isStageRunning;
    // Done before the return below, so the text also disappears on a change to a tab that never
    // shows it.
    if (!showsState) this.$_warStopView?.f_switch(false);
    if (!view || (type !== WeekTab.WAR && type !== WeekTab.JC)) return;
    if (!showsState) {
      this.showView(view);
      return;
    }
    this.removeView(view);
    // Created when first needed and then switched on and off.
    if (this.$_warStopView) this.$_warStopView.f_switch(true);
    else {
      this.$_warStopView = this.$_content.addChild(new Kf1v1WeekWarStopView());
      this.$_warStopView.f___resize(this);
    }
  }

  // Time

  private f_drawCd(): void {
    const { $_weekWarCd: countDown } = model();
    const [phase, end] = model().f_getPhase();
    model().$_weekWarCdType = phase;
    // Reset the countdown each time, because it is wrong after the device has been suspended.
    countDown.$_cdTs = 0;
    countDown.f_updateCdTs(end);
    // Copies for the views, which showView also needs between two seconds.
    this.$_cdType = phase;
    this.$_cdVal = countDown.f_countdown;
  }
  private f_secondRender(): void {
    // The clock of the client can be late. Then a stage only begins here after the server has announced it.
    const { f_isWeekStarting } = model();
    // Reacts to both the start and the end of a stage, once per change. The open view is redrawn
    // because its content can depend on this state even if no event arrives.
    if (f_isWeekStarting !== this.wasStarting) {
      this.wasStarting = f_isWeekStarting;
      this.f_checkShowWarStop();
      this.$_curView?.redraw();
    }
    this.$_warStopView?.f_secondCDRender();
    // Has to run before the loop, so that the views get the new second; showView may just have
    // given them the previous one.
    this.f_drawCd();
    // Closed views are called too, so a view has to check for itself whether it is shown, as the
    // betting and knock-out tabs do.
    for (const view of this.$_viewList) view.f_countdownRender(this.$_cdType, this.$_cdVal);
  }
}

import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { EUIPanel2 } from '../../core/ui/EUIPanel2';
import { hideMoneyBar, showMoneyBar } from '../../core/ui/moneyBar';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import type { Tab_T } from '../../framework/ui/layered/Tab_T';
import type { ScrollerBaseContainer } from '../../framework/ui/scroll/ScrollerBaseContainer';
import { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import type { EUIItemList } from '../../framework/ui/widgets/lists/EUIItemList';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import { RedEvent } from '../../home/red/RedConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { ActivityEvent } from './ActivityConst';
import { activities } from './activities';
import { QiandaoPanelList } from './QiandaoPanelList';
import { QiandaoTopData } from './QiandaoTopData';
import { QiandaoTopItem } from './QiandaoTopItem';

const PAGE_TOP = 260;
/** Additional scale of the page on screens that are not tall enough for the layout. The strip keeps its size. */
const LOW_SCREEN_SCALE = 0.9;
/** Number of entries that fit into the strip. */
const VISIBLE_ENTRIES = 5;
const SCROLL_STEP = 195;

/** An activity hub: a strip with an entry for each running activity, and the page of the selected one. */
export abstract class EUIActBasePanel extends EUIPanel2 {
  declare $_datas: QiandaoTopData[];
  declare $_container: ScrollerBaseContainer;
  /** The tab whose page is shown. */
  declare $_viewType: number | undefined;
  declare $__currentView: EUIView_T | null;
  /** The id of the selected sub-tab, or another value that a link has passed to the page. */
  declare private value: number | undefined;
  /** Tab and value for which the current page was created. The page is created again if they change. */
  declare private pageKey: string;

  constructor(
    view: number,
    /** A hub number from `ActivityConst`; omitted by screens with their own entries. */
    hub?: number,
  ) {
    super(view, hub);
    if (hub) models.f_getActivity().f_closeEff(hub);
  }
  override f_start(): void {
    super.f_start();
    this.$_viewType = undefined;
    this.value = undefined;
    this.pageKey = '';
    this.$_datas = this.f_addTopView();
    this.$_container = this.f_makeStrip();
    const strip = this.$__itemList as EUIItemList;
    strip.f_getScroller().f_container = this.$_container;
    this.$_container.f_initArrow(strip.f_getLeftArrow(), strip.f_getRightArrow());
    this.$_container.f_setDataProvider(this.$_datas);
    this.f_start2(true, false);
    this.f_setRemoteBack(this.f_ground);
  }
  /** Creates the strip and the list of its entries. */
  protected f_makeStrip(): ScrollerBaseContainer {
    this.f_initItemList(this.$__commonLayer, QiandaoPanelList, 0, 0);
    const entries = Manager_T.$_pool.f_create(ScrollerContainer2);
    entries.f_initialize(QiandaoTopItem, QiandaoTopItem.W, QiandaoTopItem.H);
    return entries;
  }
  /** The background picture. */
  protected get f_ground(): PathInfo_T {
    return GameManager.$_path.f_getCommPath('bg', 'jpg');
  }
  protected f_makePage(tab: number): EUIView_T | undefined {
    return activities.f_showView(tab, this.value);
  }
  /** Returns an entry for each tab that is open. */
  f_addTopView(): QiandaoTopData[] {
    const rows = GameManager.cvo.f_getViewIndex().f_getInfoArr(this.$__panelId ?? 0);
    return rows.flatMap(({ id, $_iconRes, $_titleRes, $_titleWidth }) =>
      activities.f_getIsOpenByIndex(id)
        ? new QiandaoTopData(
            id,
            $_iconRes,
            $_titleRes,
            $_titleWidth,
            activities.tab(id)?.red,
            activities.tab(id)?.isRecommended,
          )
        : [],
    );
  }
  override f_addEvent(): void {
    super.f_addEvent();
    if (this.restartEvent) this.f_addE(models.$_roleDispatcher, this.restartEvent, this.f_restart);
    this.f_addE(models.red, RedEvent.$_RED_CHANGE, this.f_onCheckRed);
  }
  /** Event of the role dispatcher that restarts the open hub. Without one, the hub keeps its tabs while it is open. */
  protected get restartEvent(): string | undefined {
    return ActivityEvent.$_ACTIVITY_VIEW_UPDATE;
  }
  /** Whether the hub closes when it has no tab left. */
  protected get closesWithoutTabs(): boolean {
    return false;
  }
  /**
   * Updates the tabs, creates the page of the selected one again and scrolls the strip to its start. Closes the hub if
   * its theme is over.
   */
  f_restart(): void {
    const selected = this.f_getViewType();
    const value = activities.f_getChosen(selected) ?? this.value;
    this.$_datas = this.f_addTopView();
    if (activities.isOver(this.$__viewID) || (this.closesWithoutTabs && !this.$_datas.length)) {
      this.f_hidding();
      return;
    }
    this.$_container.f_setDataProvider(this.$_datas);
    this.pageKey = '';
    this.select(selected, value);
    this.$__itemList?.f_getScroller().f_scrollTo(0, false);
    models.f_getAccRecharge().raise(ActivityEvent.$_ACC_RECHARGE);
  }

  override f_show(tab?: number, value?: number): void {
    super.f_show();
    // If a link passes a value, create the page again: the player may have selected something else on the old page.
    if (value !== undefined) this.pageKey = '';
    // An open hub that is shown again without a target keeps its tab.
    if (tab !== undefined || this.$_viewType === undefined) this.f_setData(tab, value);
  }
  /** Selects a tab, or the first one if `tab` is omitted or not running. */
  f_setData(tab?: number, value?: number): void {
    this.select(tab, value);
    const at = this.$_datas.indexOf(this.$_container.f_selectData as QiandaoTopData);
    if (at >= VISIBLE_ENTRIES)
      this.$__itemList?.f_getScroller().f_scrollTo(SCROLL_STEP * (at + 1 - VISIBLE_ENTRIES), false);
  }
  private select(tab?: number, value?: number): void {
    const data = this.f_getData(tab);
    this.$_container.f_selectData = data ?? null;
    if (data?.$_viewType === tab) this.value = value;
  }
  f_getBackData(): unknown[] {
    return [this.$_viewType, activities.f_getChosen(this.$_viewType ?? Number.NaN) ?? this.value];
  }
  f_getViewType(): number {
    return (this.$_container.f_selectData as QiandaoTopData | null)?.$_viewType ?? Number.NaN;
  }
  f_getData(tab?: number): QiandaoTopData | undefined {
    return this.$_datas.find((data) => data.$_viewType === tab) ?? this.$_datas[0];
  }

  // Page

  override f_onItemSelected(): void {
    this.value = undefined;
    this.f_createSubView();
  }
  override f_____change(_previousIndex: number, tab: Tab_T): void {
    this.value = this.f_getTabType(tab.f_selectedIndex);
    this.makePage();
  }
  /** Creates the page in the next frame, because the caller that opens the hub may still select another tab. */
  override f_createSubView(): void {
    Manager_T.$_render.f_add(this.makePage, this, 0, 1);
  }
  private makePage(): void {
    Manager_T.$_render.f_remove(this.makePage, this);
    const tab = this.f_getViewType();
    if (Number.isNaN(tab)) {
      this.$_viewType = undefined;
      this.pageKey = '';
      this.f_switchTab(false);
      this.f_clearView();
      return;
    }
    this.value ||= activities.f_getTab(tab) ?? this.value;
    const pageKey = [tab, this.value].join();
    if (pageKey === this.pageKey) return;
    this.pageKey = pageKey;
    // The table only has the tabs of hubs. A screen with its own entries may use the same numbers.
    const money = this.$__panelId && GameManager.cvo.f_getViewIndex().f_getInfo(tab)?.$_moneyType;
    showMoneyBar(this.$__viewID, MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN, ...(money ? [money] : []));
    this.f_setTab(tab);
    this.$_viewType = tab;
    const old = this.$__currentView;
    // Dispose the old page only after the new one has been created.
    this.$__currentView = this.f_makePage(tab) ?? null;
    if (this.$__currentView) this.$__commonLayer.addChild(this.$__currentView);
    old?.f_dispose();
    this.f_layoutView();
    this.f_checkShowGuide();
    const page = this.$__currentView;
    const line = `EUIActBasePanel viewCls: ${ObjectUtil_T.f_className(page)}, viewHash:${page?.hashCode ?? ''}`;
    Manager_T.$_log.f_trace(LogType_T.$_INFO, `${line}, lastViewHash:${old?.hashCode ?? ''}`);
  }
  /** Overridden by hubs in which the guide points to a tab. The pages start their own guide steps. */
  f_checkShowGuide(): void {}
  /** Shows the sub-tabs of the tab in the bar below the page. */
  private f_setTab(tab: number): void {
    const { subTabs = [] } = activities.tab(tab) ?? {};
    this.f_switchTab(subTabs.length > 0);
    if (tab !== this.$_viewType) {
      this.f_clearTabs();
      for (const { id, words } of subTabs) this.f_add(id, ...words, id === this.value);
      this.f_onCheckRed();
    } else if (subTabs.length && this.value) this.f_setTabByType(this.value);
  }
  f_onCheckRed(): void {
    const { red = 0, subTabs = [] } = activities.tab(this.f_getViewType()) ?? {};
    for (const { id } of subTabs) this.f_switchTabRed(id, models.red.f_isRed2(red, id));
  }

  override f_updataPos(): void {}
  override f_layoutView(): void {
    const page = this.$__currentView;
    if (!page) return;
    const { $_uiScale } = Manager_T.$_stage;
    page.x = 0;
    Manager_T.$_stage.f_updateScale(page, true, $_uiScale === 1 ? 1 : LOW_SCREEN_SCALE * $_uiScale);
    page.y = PAGE_TOP;
  }

  /** Closes the hub, unless the player has tapped outside it. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    hideMoneyBar(this.$__viewID);
    return super.f_hide();
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.makePage, this);
    super.f_dispose();
  }
}

import { GameManager } from '../../core/GameManager';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import { EUIPanel2 } from '../../framework/ui/widgets/EUIPanel2';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import { hideMoneyBar, showMoneyBar } from '../../framework/ui/widgets/moneyBar';
import { MoneyConst } from '../../items/money/MoneyConst';
import { ActivityEvent } from './ActivityConst';
import { hubTabs } from './hubTabs';
import { QiandaoPanelList } from './QiandaoPanelList';
import { QiandaoTopData } from './QiandaoTopData';
import { QiandaoTopItem } from './QiandaoTopItem';

const PAGE_TOP = 260;
/** Of the page on flat screens, where the strip keeps its size. */
const FLAT_SCALE = 0.9;
/** Entries that fit into the strip. */
const FITTING = 5;
const SCROLL_STEP = 195;

/** An activity hub: a strip with an entry for each activity that runs, and the page of the selected one. */
export abstract class EUIActBasePanel extends EUIPanel2 {
  declare $_datas: QiandaoTopData[];
  declare $_container: ScrollerContainer2;
  declare $_viewType: number;
  declare $__currentView: EUIView_T | null;

  constructor(
    view: number,
    /** Of `ActivityConst`; none for a screen with entries of its own. */
    hub?: number,
  ) {
    super(view, hub);
  }
  override f_start(): void {
    super.f_start();
    this.$_viewType = 0;
    this.$_datas = this.f_addTopView();
    this.f_initItemList(this.$__commonLayer, QiandaoPanelList, 0, 0);
    const strip = this.$__itemList as QiandaoPanelList;
    this.$_container = Manager_T.$_pool.f_create(ScrollerContainer2);
    this.$_container.f_initialize(QiandaoTopItem, QiandaoTopItem.W, QiandaoTopItem.H);
    strip.f_getScroller().f_container = this.$_container;
    this.$_container.f_initArrow(strip.f_getLeftArrow(), strip.f_getRightArrow());
    this.$_container.f_setDataProvider(this.$_datas);
    this.f_start2(false, false);
    this.f_setRemoteBack(this.f_ground);
  }
  /** What lies behind it all. */
  protected get f_ground(): PathInfo_T {
    return GameManager.$_path.f_getCommPath('bg', 'jpg');
  }
  protected f_makePage(tab: number): EUIView_T | undefined {
    return hubTabs.f_showView(tab);
  }
  /** The entries of those that run. */
  f_addTopView(): QiandaoTopData[] {
    const rows = GameManager.cvo.f_getViewIndex().f_getInfoArr(this.$__panelId ?? 0);
    return rows.flatMap(({ id, $_iconRes, $_titleRes, $_titleWidth }) =>
      hubTabs.f_getIsOpenByIndex(id)
        ? new QiandaoTopData(id, $_iconRes, $_titleRes, $_titleWidth, hubTabs.f_getRedId(id))
        : [],
    );
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(GameManager.$_model.$_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE, this.f_restart);
  }
  /** Other activities run now. The page stays if its own still does. */
  f_restart(): void {
    this.$_datas = this.f_addTopView();
    this.$_container.f_setDataProvider(this.$_datas);
    this.f_setData(this.$_viewType);
  }

  override f_show(tab?: number): void {
    super.f_show();
    this.f_setData(tab);
  }
  /** Without a tab, or for one that does not run, the first. */
  f_setData(tab?: number): void {
    const data = this.f_getData(tab ?? 0);
    this.$_container.f_selectData = data ?? null;
    const at = data ? this.$_datas.indexOf(data) : 0;
    if (at >= FITTING) this.$__itemList?.f_getScroller().f_scrollTo(SCROLL_STEP * (at + 1 - FITTING), false);
  }
  f_getBackData(): unknown[] {
    return [this.$_viewType];
  }
  f_getViewType(): number {
    return (this.$_container.f_selectData as QiandaoTopData | null)?.$_viewType ?? Number.NaN;
  }
  f_getData(tab: number): QiandaoTopData | undefined {
    return this.$_datas.find((data) => data.$_viewType === tab) ?? this.$_datas[0];
  }

  /** A page goes when the next one is there. */
  override f_changeViewType(): void {}
  override f_change(): void {}
  override f_createSubView(): void {
    const tab = this.f_getViewType();
    if (Number.isNaN(tab)) return;
    const money = GameManager.cvo.f_getViewIndex().f_getInfo(tab)?.$_moneyType;
    showMoneyBar(this.$__viewID, MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN, ...(money ? [money] : []));
    this.$_viewType = tab;
    const old = this.$__currentView;
    this.$__currentView = this.f_makePage(tab) ?? null;
    if (this.$__currentView) this.$__commonLayer.addChild(this.$__currentView);
    old?.f_dispose();
    this.f_layoutView();
  }

  override f_updataPos(): void {}
  override f_layoutView(): void {
    const page = this.$__currentView;
    if (!page) return;
    const { $_uiScale } = Manager_T.$_stage;
    page.x = 0;
    Manager_T.$_stage.f_updateScale(page, true, $_uiScale === 1 ? 1 : FLAT_SCALE * $_uiScale);
    page.y = PAGE_TOP;
  }

  /** A tap beside it does not close it. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    hideMoneyBar(this.$__viewID);
    return super.f_hide();
  }
}

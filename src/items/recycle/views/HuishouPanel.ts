import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EUIPanel2 } from '../../../core/ui/EUIPanel2';
import { ViewId } from '../../../core/ViewId';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { EUIItemList } from '../../../framework/ui/widgets/lists/EUIItemList';
import { EqmEvent } from '../../../hero/equipment/EqmConst';
import { ComposeView } from '../../../hero/equipment/views/ComposeView';
import { GuideConst } from '../../../home/guide/GuideConst';
import { ItemsEvent } from '../../stores/ItemsConst';
import { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { HuishouConst } from '../HuishouConst';
import { HuishouCsView } from './HuishouCsView';
import { HuishouFjView } from './HuishouFjView';
import { HuishouTopData, HuishouTopItem } from './HuishouTopItem';

const { $_TAB_COMPOSE, $_TAB_CHONGSHENG, $_TAB_FENJIE } = HuishouConst;
const { $_VIEW_TYPE_HERO, $_VIEW_TYPE_EQM, $_VIEW_TYPE_JINGLING, $_VIEW_TYPE_BAOWU, $_VIEW_TYPE_ZHANLING } =
  HuishouConst;
/** The y position of the selector for the kind of items. */
const SELECTOR_Y = 140;
/** Size of the badge for the reduced price, and its position relative to the tabs. */
const BADGE = { width: 190, height: 113, x: 126, y: -100 };

/** Arguments with which the screen opens. Links pass numbers as strings. */
type Opening = [
  tab?: number,
  // For the tab for rebirths
  kind?: number,
  item?: ItemsModelInfo | number | null,
  // For the tab for decomposing
  fjKind?: number,
  fjIds?: readonly number[] | null,
];
/** If `kind` is `$_VIEW_TYPE_BAOWU`, `item` can be one of these numbers: the kind of items to decompose. */
const KINDS_PASSED_AS_ITEM: readonly number[] = [$_VIEW_TYPE_ZHANLING, $_VIEW_TYPE_BAOWU];

/** The recycling screen, with tabs for composing equipment, for rebirths and for decomposing. */
export class HuishouPanel extends EUIPanel2 {
  declare $_datas: Map<number, HuishouTopData>;
  declare $_container: ScrollerContainer2;
  /** Kind of the items that the tab for decomposing shows when it opens. */
  declare private fjKind: number;
  /** Object ids of the items that are in the slots when the tab for decomposing opens. */
  declare private fjIds: readonly number[] | null;
  /** Badge at the tab for rebirths. It is shown while they have a reduced price and another tab is open. */
  declare $_dazheImg: Image_T | null;

  constructor() {
    super(ViewId.HUISHOU);
  }
  override f_start(): void {
    super.f_start();
    this.fjKind = 0;
    this.fjIds = null;
    this.$_dazheImg = null;
    const datas = [
      new HuishouTopData($_VIEW_TYPE_HERO, 'huishou_icon0_png', word('huishouIV100')),
      new HuishouTopData($_VIEW_TYPE_EQM, 'huishou_icon1_png', word('huishouIV101')),
    ];
    if (models.f_getJingLing().f_isShow) {
      datas.push(new HuishouTopData($_VIEW_TYPE_JINGLING, 'huishou_icon1_png', word('huishouIV13')));
    }
    this.$_datas = new Map(datas.map((data) => [data.$_viewType, data]));
    this.f_initItemList(this.$__commonLayer, EUIItemList, 0, SELECTOR_Y);
    const list = this.$__itemList as EUIItemList;
    this.$_container = rowsIn(list.f_getScroller(), HuishouTopItem);
    this.$_container.f_initArrow(list.f_getLeftArrow(), list.f_getRightArrow());
    this.$_container.f_setDataProvider(datas);

    this.f_start2();
    const tab = (type: number, up: string, selected: string, isRed = false) =>
      this.f_add(type, up, selected, false, isRed, this.f_check(type, false));
    const { eqm } = models;
    tab($_TAB_COMPOSE, 'label_tab_hecheng3_png', 'label_tab_hecheng4_png', eqm.f_composeAllRed());
    tab($_TAB_CHONGSHENG, 'label_tab_chongsheng3_png', 'label_tab_chongsheng4_png');
    tab($_TAB_FENJIE, 'label_tab_fenjie3_png', 'label_tab_fenjie4_png');
    Manager_T.$_render.f_add(this.f_tick, this, 1000);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { eqm } = models;
    const drawRed = () => this.f_switchTabRed($_TAB_COMPOSE, eqm.f_composeAllRed());
    this.f_addE(eqm, EqmEvent.$_UPDATE_COMPOSE, drawRed);
    // The server may send the changed items after its answer.
    this.f_addE(models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT, drawRed);
  }

  // Opening

  override f_show(...args: Opening): void {
    super.f_show();
    this.f_setData(...args);
    const { $_GROUP_GONGFANG, $_TYPE_MAP_GONGFANG } = GuideConst;
    models.f_getGuide().f_checkToGuideTips($_GROUP_GONGFANG, $_TYPE_MAP_GONGFANG);
  }
  f_setData(...[tab, kind, item, fjKind, fjIds]: Opening): void {
    const requestedTab = Number(tab ?? $_TAB_COMPOSE);
    const openTab = this.f_check(requestedTab, false) ? requestedTab : $_TAB_COMPOSE;
    if (item instanceof ItemsModelInfo) models.f_huishou.$_uiSelectInfo = item;
    else if (Number(kind) === $_VIEW_TYPE_BAOWU && KINDS_PASSED_AS_ITEM.includes(Number(item))) {
      this.fjKind = Number(item);
    }
    if (openTab === $_TAB_FENJIE && fjKind) {
      this.fjKind = Number(fjKind);
      this.fjIds = fjIds ?? null;
    }
    this.f_setViewData(openTab, this.f_getData(Number(kind ?? $_VIEW_TYPE_HERO)).$_viewType, true);
  }
  f_getBackData(): unknown[] {
    const { $_uiSelectInfo, $_fjViewType, $_selectIds } = models.f_huishou;
    const isFj = this.$__tabType === $_TAB_FENJIE;
    return [this.$__tabType, this.f_getViewType(), $_uiSelectInfo, isFj ? $_fjViewType : null, [...$_selectIds]];
  }
  /** Returns the selector's entry for a kind of items, or the entry for heroes if there is none. */
  override f_getData(kind: number): HuishouTopData {
    return (this.$_datas.get(kind) ?? this.$_datas.get($_VIEW_TYPE_HERO)) as HuishouTopData;
  }
  override f_getViewType(): number {
    return (this.$_container.f_selectData as HuishouTopData | null)?.$_viewType ?? Number.NaN;
  }
  override f_check(tab: number, show = true): boolean {
    if (tab === $_TAB_CHONGSHENG) return OpenCVO.f_isOpenOne(OpenCVO.$_HUISHOU_CS, show);
    return tab !== $_TAB_FENJIE || OpenCVO.f_isOpenOne(OpenCVO.$_HUISHOU_FJ, show);
  }

  // Current tab

  /** Removes the view of the previous tab. Keeps the view if only the kind of items has changed. */
  override f_change(before: number | undefined, now: number | undefined): void {
    if (before !== now) super.f_change(before, now);
  }
  override f_changeViewType(): void {}
  override f_createSubView(tab: number | undefined): void {
    this.$__tabType = tab;
    const kind = this.f_getViewType();
    const { $_path } = GameManager;
    const hasSelector = tab === $_TAB_CHONGSHENG;
    if (this.$__itemList) {
      this.$__itemList.visible = hasSelector;
      this.$__itemList.f_getCommLayer().visible = hasSelector;
    }
    if (tab === $_TAB_COMPOSE) {
      this.showTabView(ComposeView).f_setData(kind);
      this.f_setRemoteBack($_path.f_getHuishouPath('back5'));
    } else if (tab === $_TAB_CHONGSHENG) {
      const model = models.f_huishou;
      const item = model.$_uiSelectInfo;
      model.$_uiSelectInfo = null;
      model.f_selectItemId = 0;
      this.showTabView(HuishouCsView).f_setData(kind, item);
      this.f_setRemoteBack($_path.f_getHuishouPath(kind === $_VIEW_TYPE_HERO ? 'back3' : 'back4'));
    } else if (tab === $_TAB_FENJIE) {
      this.showTabView(HuishouFjView).f_setData(this.fjKind || $_VIEW_TYPE_BAOWU, this.fjIds);
      this.fjKind = 0;
      this.fjIds = null;
      this.f_setRemoteBack($_path.f_getHeroHouse('bg_fj'));
    }
    this.f_switchCsDazhe();
  }
  /** Shows a view of this class in the tab and returns it. Keeps the current view if it has this class. */
  private showTabView<V extends ComposeView | HuishouCsView | HuishouFjView>(type: new () => V): V {
    if (this.$__currentView instanceof type) return this.$__currentView;
    const view = new type();
    this.$__currentView = view;
    this.$__commonLayer.addChild(view);
    return view;
  }

  private f_tick(): void {
    if (!this.$__currentView) return;
    this.f_switchCsDazhe();
    if (this.$__currentView instanceof HuishouCsView) this.$__currentView.f_drawDazhe();
  }
  /** Shows or hides the badge for the reduced price. */
  f_switchCsDazhe(): void {
    const isShown = this.$__tabType !== $_TAB_CHONGSHENG && GameManager.cvo.f_getHuishou().f_isDazhe;
    if (isShown && !this.$_dazheImg) {
      const { width, height } = BADGE;
      this.$_dazheImg = Manager_T.$_component.f_createImage('huishou_tips_dazhe_png', 0, 0, width, height);
      this.$__commonLayer1.addChild(this.$_dazheImg.f_layers[0]);
      this.f_layoutView();
    }
    if (!isShown) {
      this.$_dazheImg?.f_pool();
      this.$_dazheImg = null;
    }
  }
  override f_layoutView(): void {
    const { $__tab: tab, $__commonLayer1: layer } = this;
    if (!tab || !this.$_dazheImg) return;
    this.$_dazheImg.f_move((tab.x + BADGE.x - layer.x) / layer.scaleX, (tab.y + BADGE.y - layer.y) / layer.scaleY);
  }

  /** A tap outside the screen (`isOutside`) does not close it. */
  override f_hide(isOutside = false): boolean {
    return !isOutside && super.f_hide();
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_tick, this);
    this.$_dazheImg?.f_pool();
    this.$_dazheImg = null;
    super.f_dispose();
  }
}

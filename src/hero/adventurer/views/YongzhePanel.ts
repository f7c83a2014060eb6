import { QiandaoPanelList } from '../../../activity/framework/QiandaoPanelList';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EUIPanel2 } from '../../../core/ui/EUIPanel2';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { SceneConst } from '../../../scene/scenes/SceneConst';
import { YongzheConst, YongzheEvent } from '../YongzheConst';
import { YongzheGuildTaskView } from './YongzheGuildTaskView';
import { YongzheMaoxianzheView } from './YongzheMaoxianzheView';
import { type YongzheTopData, YongzheTopItem } from './YongzheTopItem';

const { $_VIEW_TYPE_MAOXIANZHE: RANK, $_VIEW_TYPE_GUILD_TASK: COMMISSIONS } = YongzheConst;
const TABS = [
  [YongzheConst.$_TAB_TYPE_01, 'label_yongzhe_meizhou_02_png', 'label_yongzhe_meizhou_01_png'],
  [YongzheConst.$_TAB_TYPE_02, 'label_yongzhe_wanfa_02_png', 'label_yongzhe_wanfa_01_png'],
  [YongzheConst.$_TAB_TYPE_03, 'label_yongzhe_yancheng_02_png', 'label_yongzhe_yancheng_01_png'],
] as const;
/** Position and look of the tabs, which are above the page of commissions. */
const TAB_PARAMS = {
  x: 16,
  y: 285,
  $_upBackSkin: Pic.TAB,
  $_selectedBackSkin: Pic.TAB_CHOSEN,
  $_upIconY: 5,
  $_downIconY: 5,
  $_selectIconY: 5,
};
/** Additional scale on wide screens, where there is less room between the bars at the top and the bottom. */
const WIDE_SCREEN_SCALE = 0.9;
/** Area around the first entry of the strip, at which the guide points. */
const POINTER = { x: 0, width: 115, height: 115 };

/**
 * Panel of the adventurers' guild. A strip at the top has an entry for each page: the player's rank, and the
 * commissions that earn the badges for it.
 */
export class YongzhePanel extends EUIPanel2 {
  declare $_datas: YongzheTopData[];
  declare $_container: ScrollerContainer2;
  declare $_viewType: number;
  declare $__currentView: YongzheMaoxianzheView | YongzheGuildTaskView | null;

  constructor() {
    super(ViewId.YONGZHE);
  }
  override f_start(): void {
    super.f_start();
    const entry = ($_viewType: number, $_icon: string, $_redId: number, ruleConstant: number): YongzheTopData => ({
      $_viewType,
      $_icon,
      $_label: '',
      $_labelWidth: 0,
      $_redId,
      $_openLv: GameManager.cvo.f_getYongzheConst().f_getOpenLv(ruleConstant),
    });
    this.$_datas = [
      entry(RANK, 'yongzhe_mxwj_png', RedId.ADVENTURERS, YongzheConst.$_OPEN_DATA_ID_MAOXIANZHE),
      entry(COMMISSIONS, 'yongzhe_ghwt_png', RedId.ADVENTURERS_GUILD, YongzheConst.$_OPEN_DATA_ID_TASK),
    ];
    this.$_viewType = RANK;
    this.$__tabType = YongzheConst.$_TAB_TYPE_01;
    this.$__tabParams = TAB_PARAMS;
    this.f_initItemList(this.$__commonLayer, QiandaoPanelList, 0, 0);
    const list = this.$__itemList as QiandaoPanelList;
    this.$_container = rowsIn(list.f_getScroller(), YongzheTopItem);
    this.$_container.f_initArrow(list.f_getLeftArrow(), list.f_getRightArrow());
    this.$_container.f_setDataProvider(this.$_datas);
    this.f_start2();
  }
  /** Adds the tabs to this panel so that they move and scale with the page. */
  override f_addTab(): void {
    if (this.$__tab) this.f_addChild(this.$__tab, this.$__commonLayer, this.$__uiLayer, this.$__commonLayer1);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getYongzheGuildTask(), YongzheEvent.$_GUILD_TASK, this.f_drawReds);
  }

  override f_show(viewType?: number, tab?: number): void {
    super.f_show();
    this.f_setData(viewType, tab);
  }
  f_setData(viewType: number = RANK, tab: number = YongzheConst.$_TAB_TYPE_01): void {
    this.$_viewType = viewType;
    this.$__tabType = tab;
    this.f_clearTabs();
    const tasks = models.f_getYongzheGuildTask();
    for (const [type, plain, chosen] of TABS) this.f_add(type, plain, chosen, type === tab, tasks.f_tabViewRed(type));
    this.$_container.f_selectData = this.f_getData(viewType);
  }
  f_getBackData(): unknown[] {
    return [this.f_getViewType(), this.f_getTabType(this.f_tabIndex)];
  }
  private get selected(): YongzheTopData | null {
    return this.$_container.f_selectData as YongzheTopData | null;
  }
  f_getViewType(): number {
    return this.selected?.$_viewType ?? Number.NaN;
  }
  f_getData(viewType: number): YongzheTopData {
    return this.$_datas.find((data) => data.$_viewType === viewType) ?? this.$_datas[0];
  }

  /** Keeps the page when the player selects another tab, because all tabs use the same page. */
  override f_change(): void {}
  override f_createSubView(tab: number | undefined = this.$__tabType): void {
    if (!this.selected) return;
    const isRank = this.f_getViewType() === RANK;
    this.f_switchTab(!isRank);
    this.f_setRemoteBack(GameManager.$_path.f_getYongzhePath(isRank ? 'bg_mx' : 'bg_yz2', 'jpg'));
    if (!this.$__currentView) {
      this.$__currentView = isRank ? new YongzheMaoxianzheView() : new YongzheGuildTaskView();
      // Add it at the back, because its background reaches behind the strip.
      this.$__commonLayer.addChildAt(this.$__currentView, 0);
      this.f_layoutView();
    }
    this.$__currentView.f_setData(tab);
    this.f_checkShowGuide(true);
  }
  private f_drawReds(): void {
    if (this.f_getViewType() !== COMMISSIONS) return;
    const tasks = models.f_getYongzheGuildTask();
    for (const [type] of TABS) this.f_switchTabRed(type, tasks.f_tabViewRed(type));
  }

  // Layout

  override f_invalidScaleNow(): void {
    const { $_uiScale } = Manager_T.$_stage;
    Manager_T.$_stage.f_updateScale(this, true, $_uiScale === 1 ? 1 : WIDE_SCREEN_SCALE * $_uiScale);
  }
  override f_layoutView(): void {
    // Keep the strip at the top edge of the screen.
    this.$__itemList?.f_move(0, -this.y / this.scaleY);
  }

  // Guide

  private f_checkShowGuide(isNewPage = false): void {
    const guide = models.f_getGuide();
    const { $_GROUP_YONGZHE_JIE, $_TYPE_MAP_YONGZHE, $_TYPE_YONGZHE_BACK, $_TYPE_YONGZHE_JIE } = GuideConst;
    if (isNewPage && models.red.f_isRed2(RedId.NEW, $_GROUP_YONGZHE_JIE)) {
      guide.f_checkToGuideTips($_GROUP_YONGZHE_JIE, $_TYPE_MAP_YONGZHE);
    }
    if (guide.f_toCheckShowGuide($_TYPE_YONGZHE_BACK)) {
      guide.$_guideInfo.f_updateClickObj(this.f_backGuideInfo, this);
      guide.$_guideInfo.f_nextCallBack(this.f_onClickClose, this);
      guide.f_showGuide();
    } else if (guide.f_toCheckShowGuide($_TYPE_YONGZHE_JIE)) {
      const scroller = this.$__itemList?.f_getScroller();
      const rank = this.f_getData(RANK);
      const select = () => {
        this.$_container.f_selectData = rank;
        guide.f_continueGuide($_TYPE_YONGZHE_JIE);
      };
      if (scroller) guide.pointAt(this, scroller, select, POINTER);
    }
  }
  override f_onClickClose(): void {
    const guide = models.f_getGuide();
    const { $_TYPE_YONGZHE_BACK } = GuideConst;
    super.f_onClickClose();
    if (guide.f_isGuiding($_TYPE_YONGZHE_BACK)) guide.f_continueGuide($_TYPE_YONGZHE_BACK);
  }

  /** Keeps the panel open when the player taps outside it. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    const { map } = controls;
    if (map.f_isSceneType(SceneConst.$_SCENE_TYPE_HOOK)) map.f_showMain();
    return super.f_hide();
  }
}

import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EUIPanel2 } from '../../../core/ui/EUIPanel2';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIItemList } from '../../../framework/ui/widgets/lists/EUIItemList';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { TopTeamPanelListSkin, TopTeamTopItemSkin } from '../skins';
import { TopTeamConst } from '../TopTeamConst';
import { TopTeamDuanWeiView } from './TopTeamDuanWeiView';
import { TopTeamJinjiView } from './TopTeamJinjiView';
import { TopTeamTeamView } from './TopTeamTeamView';

const { $_VIEW_TYPE_TEAM, $_VIEW_TYPE_DUANWEI, $_VIEW_TYPE_JINJI } = TopTeamConst;
type Page = EUIView_T & { f_setData(tab?: number): void };
const pages: Readonly<Record<number, new () => Page>> = {
  [$_VIEW_TYPE_TEAM]: TopTeamTeamView,
  [$_VIEW_TYPE_DUANWEI]: TopTeamDuanWeiView,
  [$_VIEW_TYPE_JINJI]: TopTeamJinjiView,
};
// Position of the row of tabs, which is empty in this panel
const TABS_X = 16;
const TABS_ABOVE_PAGE = 210;
const DEFAULT_PAGE_HEIGHT = 785;
/** Additional scale on low screens, which have less room between the upper and the lower bar. */
const LOW_SCREEN_SCALE = 0.9;

/** An entry in the strip at the top of the screen. It opens a page. */
export interface TopTeamTopData {
  $_viewType: number;
  $_icon: string;
  /** Picture with the name. */
  $_label: string;
  $_labelWidth: number;
  /** Id of the red dot; 0 for none. */
  $_redId: number;
  /** Role level that the player needs to open the page. */
  $_openLv: number;
}

export class TopTeamTopItem extends skinned(ScrollerItem2<TopTeamTopData>, TopTeamTopItemSkin) {
  static readonly W = 136;

  override f_initUI(): void {
    this.f_canSelected = true;
    this.button(this.f_onTap, this.$_iconBack);
  }
  override f_drawData(data: TopTeamTopData): void {
    this.$_iconImg.source = data.$_icon;
    this.$_titleImg.source = data.$_label;
    this.$_titleImg.x = Math.floor((TopTeamTopItem.W - data.$_labelWidth) / 2);
    this.$_redImg.reds = data.$_redId;
    this.f_onItemSelected();
  }
  override f_onItemSelected(): void {
    this.$_selectImg.visible = this.f_selectData === this.$_data;
  }
  private f_onTap(): void {
    const { $_data: data } = this;
    if (data && this.f_selectData !== data && data.$_openLv <= (models.$_role?.f_level ?? 0))
      this.f_setSelectData(data);
  }
}

class TopTeamPanelList extends skinned(EUIItemList, TopTeamPanelListSkin) {}

/** Main screen of the team contest. Its strip has a single entry, so it only shows the page with the team. */
export class TopTeamPanel extends EUIPanel2 {
  declare $_datas: TopTeamTopData[];
  declare $_container: ScrollerContainer2;
  declare $_viewType: number;
  declare $__currentView: Page | null;

  constructor() {
    super(ViewId.TOP_TEAM);
  }
  override f_start(): void {
    super.f_start();
    this.$_datas = [
      {
        $_viewType: $_VIEW_TYPE_TEAM,
        $_icon: 'zqxd_icon_zqxd_png',
        $_label: 'label_zqxd_zqxd1_png',
        $_labelWidth: 148,
        $_redId: 0,
        $_openLv: 0,
      },
    ];
    this.$_viewType = $_VIEW_TYPE_TEAM;
    this.f_initItemList(this.$__commonLayer, TopTeamPanelList, 0, 0);
    const list = this.$__itemList as TopTeamPanelList;
    this.$_container = rowsIn(list.f_getScroller(), TopTeamTopItem);
    this.$_container.f_initArrow(list.f_getLeftArrow(), list.f_getRightArrow());
    this.$_container.f_setDataProvider(this.$_datas);
    this.f_start2();
    models.f_getTopTeam().f_sendSaveDay();
  }

  override f_show(viewType?: number, tab?: number): void {
    super.f_show();
    this.f_setData(viewType, tab);
  }
  f_setData(viewType: number = $_VIEW_TYPE_TEAM, tab = 0): void {
    this.$_viewType = viewType;
    this.$__tabType = tab;
    this.f_clearTabs();
    this.$_container.f_selectData = this.f_getData(viewType);
  }
  f_getBackData(): unknown[] {
    return [this.$_viewType, this.$__tabType];
  }
  f_getViewType(): number {
    return (this.$_container.f_selectData as TopTeamTopData | null)?.$_viewType ?? Number.NaN;
  }
  f_getData(viewType: number): TopTeamTopData {
    return this.$_datas.find((data) => data.$_viewType === viewType) ?? this.$_datas[0];
  }

  /** Does nothing, because this panel has no tabs. */
  override f_change(): void {}
  override f_createSubView(tab: number | undefined = this.$__tabType): void {
    const type = this.f_getViewType();
    const Page = pages[type];
    if (!Page) return;
    this.f_switchTab(type === $_VIEW_TYPE_TEAM);
    this.f_setRemoteBack(GameManager.$_path.f_getTopTeamPath('bg', 'jpg'));
    if (!this.$__currentView) {
      this.$__currentView = new Page();
      this.$__commonLayer.addChildAt(this.$__currentView, 1);
      this.f_layoutView();
    }
    this.$__currentView.f_setData(tab);
  }

  override f_invalidScaleNow(): void {
    const { $_uiScale } = Manager_T.$_stage;
    Manager_T.$_stage.f_updateScale(this, true, $_uiScale === 1 ? 1 : LOW_SCREEN_SCALE * $_uiScale);
  }
  override f_getTabX(): number {
    return TABS_X;
  }
  override f_getTabY(): number {
    return this.height - (this.$__currentView?.height ?? DEFAULT_PAGE_HEIGHT) - TABS_ABOVE_PAGE;
  }
  override f_layoutView(): void {
    // Keep the strip at the upper edge of the screen.
    this.$__itemList?.f_move(0, -this.y / this.scaleY);
  }
  /** Prevents a tap beside the panel from closing it. */
  override f_hide(flag = false): boolean {
    return !flag && super.f_hide();
  }
}

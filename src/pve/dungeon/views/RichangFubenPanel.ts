import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { EUIActBasePanel } from '../../../activity/framework/EUIActBasePanel';
import type { QiandaoTopData } from '../../../activity/framework/QiandaoTopData';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned, Tween } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import type { ScrollerBaseContainer } from '../../../framework/ui/scroll/ScrollerBaseContainer';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIItemList } from '../../../framework/ui/widgets/lists/EUIItemList';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { RedEvent } from '../../../home/red/RedConst';
import { DungeonEvent } from '../DungeonConst';
import { RcFbPanelListSkin, RcFubenTopItemSkin } from '../skins';
import { typeOfTab } from '../tabs';

const TAB_WIDTH = 144;
/** The list of tabs scrolls so that the selected tab is at most the fourth from the left. */
const MAX_POSITION = 4;
/** The selected icon moves up and down by this distance in pixels. The first movement is shorter: it starts halfway. */
const BOB = { distance: 10, firstMs: 300, ms: 600 };

/** Hub of the daily dungeons. */
export class RichangFubenPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.RICHANG_FUBEN, ActivityConst.$_PANEL_RICHANGE_FUBEN);
  }
  /** The hub keeps its tabs while it is open. */
  protected override get restartEvent(): undefined {
    return undefined;
  }
  protected override f_makeStrip(): ScrollerBaseContainer {
    this.f_initItemList(this.$__commonLayer, RcFbPanelList, 0, 0);
    const entries = Manager_T.$_pool.f_create(ScrollerContainer2);
    entries.f_initialize(RcFubenTopItem, TAB_WIDTH, 185);
    return entries;
  }
  override f_setData(tab?: number, value?: number): void {
    super.f_setData(tab, value);
    const index = this.$_datas.findIndex((data) => data.$_viewType === this.f_getViewType());
    this.$__itemList?.f_getScroller().f_scrollTo(TAB_WIDTH * Math.max(0, index + 1 - MAX_POSITION), false);
  }
}

class RcFbPanelList extends skinned(EUIItemList, RcFbPanelListSkin) {}

/** Tab of a dungeon. */
class RcFubenTopItem extends skinned(ScrollerItem2<QiandaoTopData>, RcFubenTopItemSkin) {
  override f_initUI(): void {
    this.f_canSelected = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_area, EventType.TOUCH_TAP, () => {
      if (this.f_selectData !== this.$_data) this.f_setSelectData(this.$_data);
    });
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_LEVEL], this.drawRed);
    this.follow(models.red, [RedEvent.$_RED_CHANGE], this.drawRed);
    const { $_UPDATE_DUN_COUNT, $_SET_DAILY_DUN_BUTTON } = DungeonEvent;
    this.follow(models.f_getDungeon(), [$_UPDATE_DUN_COUNT, $_SET_DAILY_DUN_BUTTON], this.drawRed);
  }
  override f_drawData({ $_icon, $_label, $_labelWidth }: QiandaoTopData): void {
    this.$_icon.source = $_icon;
    this.$_label.source = $_label;
    this.$_label.x = Math.floor((TAB_WIDTH - $_labelWidth) / 2);
    this.drawRed();
    this.f_onItemSelected();
  }
  private drawRed(): void {
    const { $_data: data } = this;
    if (data) this.$_red.visible = models.f_getDungeon().f_singleRed(typeOfTab(data.$_viewType));
  }
  override f_onItemSelected(): void {
    const isSelected = this.f_selectData === this.$_data;
    const { $_icon: icon } = this;
    this.$_light.visible = isSelected;
    Tween.removeTweens(icon);
    icon.anchorY = 0;
    icon.filters = null;
    if (!isSelected) {
      FilterUtil_T.f_setGrayFilter(icon);
      return;
    }
    icon.anchorY = -BOB.distance / 2;
    Tween.get(icon)
      .to({ anchorY: -BOB.distance }, BOB.firstMs)
      .call(() => {
        Tween.get(icon, { loop: true }).to({ anchorY: 0 }, BOB.ms).to({ anchorY: -BOB.distance }, BOB.ms);
      });
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_icon);
    super.f_dispose();
  }
}

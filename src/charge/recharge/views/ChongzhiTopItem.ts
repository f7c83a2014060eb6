import type { QiandaoTopData } from '../../../activity/framework/QiandaoTopData';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { ScrollerItem } from '../../../framework/ui/scroll/ScrollerItem';
import { RedEvent } from '../../../home/red/RedConst';
import { ChonzhiTopItemSkin } from '../skins';

/**
 * Layout of the selected entry: `width` of the entry, distance of the icon below `ICON_TOP` (`offset`), size of the
 * `icon`, and x of the `red` dot and of the `mark` "recommended".
 */
const SELECTED_LAYOUT = { width: 140, offset: 0, icon: 78, red: 108, mark: 100 };
/** Layout of all other entries. */
const NORMAL_LAYOUT = { width: 110, offset: 10, icon: 66, red: 78, mark: 70 };
/** Centre of the icon and of the title. `f_itemRepaint` moves it to the middle of the entry. */
const CENTRE = 80;
/** Top position of the icon. The frame of the selected icon extends above it. */
const ICON_TOP = 8;

/** An entry of the recharge hub. */
export class ChongzhiTopItem extends skinned(ScrollerItem<QiandaoTopData>, ChonzhiTopItemSkin) {
  override f_initUI(): void {
    this.f_canSelected = true;
  }
  private get entryLayout() {
    return this.f_selectData === this.$_data ? SELECTED_LAYOUT : NORMAL_LAYOUT;
  }
  override get f_itemWidth(): number {
    return this.entryLayout.width;
  }
  override f_itemRepaint(): void {
    this.$_xoffset = this.entryLayout.width / 2 - CENTRE;
  }

  override f_drawData(data: QiandaoTopData): void {
    this.$_iconImg.source = data.$_icon;
    this.$_label.source = data.$_label;
    this.$_red.reds = data.$_redId;
    this.drawMark();
    this.f_onItemSelected();
  }
  private drawMark(): void {
    this.$_tuijian.visible = !!this.$_data?.isRecommended?.();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const part of [this.$_back, this.$_label]) this.f_addE(part, EventType.TOUCH_TAP, this.f_onTap);
    this.follow(models.red, [RedEvent.$_RED_CHANGE], this.drawMark);
  }
  private f_onTap(): void {
    if (this.f_selectData !== this.$_data) this.f_setSelectData(this.$_data);
  }
  override f_onItemSelected(): void {
    const { offset, icon, red, mark } = this.entryLayout;
    const x = CENTRE - icon / 2;
    const y = ICON_TOP + offset;
    this.$_back.x = x;
    this.$_back.y = y;
    this.$_back.width = icon;
    this.$_back.height = icon;
    this.$_iconImg.x = x + 4;
    this.$_iconImg.y = y + 4;
    this.$_iconImg.width = icon - 8;
    this.$_iconImg.height = icon - 8;
    this.$_select.x = x - 8;
    this.$_select.visible = this.entryLayout === SELECTED_LAYOUT;
    this.$_label.x = Math.floor(CENTRE - (this.$_data?.$_labelWidth ?? 0) / 2);
    this.$_red.x = red;
    this.$_tuijian.x = mark;
  }
}

import { models } from '../../core/registry/models';
import { EventType, skinned } from '../../engine';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { RedEvent } from '../../home/red/RedConst';
import type { QiandaoTopData } from './QiandaoTopData';
import { QiandaoTopItemSkin } from './skins';

/** An entry of a hub's strip. */
export class QiandaoTopItem extends skinned(ScrollerItem2<QiandaoTopData>, QiandaoTopItemSkin) {
  static readonly W = 135;
  static readonly H = 185;

  override f_initUI(): void {
    this.f_canSelected = true;
  }
  override f_drawData(data: QiandaoTopData): void {
    this.$_icon.source = data.$_icon;
    this.$_label.source = data.$_label;
    this.$_label.x = Math.floor((QiandaoTopItem.W + 1 - data.$_labelWidth) / 2);
    this.$_red.reds = data.$_redId;
    this.drawRecommendedMark();
    this.f_onItemSelected();
  }
  private drawRecommendedMark(): void {
    this.$_tuijian.visible = !!this.$_data?.isRecommended?.();
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_area, EventType.TOUCH_TAP, this.f_onTap);
    this.f_addE(models.red, RedEvent.$_RED_CHANGE, (red: number) => {
      if (red === this.$_data?.$_redId) this.drawRecommendedMark();
    });
  }
  f_onTap(): void {
    if (this.f_selectData !== this.$_data) this.f_setSelectData(this.$_data);
  }
  override f_onItemSelected(): void {
    this.$_select.visible = this.f_selectData === this.$_data;
  }
}

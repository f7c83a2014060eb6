import { models } from '../../../core/registry/models';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { wearable } from '../wearable';
import { ItemSelectView } from './ItemSelectView';
import { WearEqmItem } from './WearEqmItem';

/** Lists the pieces that a battle position could wear in a slot. */
export class WearEqmView extends ItemSelectView {
  $_heroPos = 0;
  $_itemType = 0;

  static f_getItemInfos(position: number, slot: number, firstOnly = false): ItemsModelInfo[] {
    return wearable(position, slot, firstOnly);
  }
  protected override makeList(): ScrollerContainer2 {
    return rowsIn(this.$_scroller, WearEqmItem);
  }
  override f_show(position?: number, slot?: number): void {
    super.f_show();
    if (position && slot) this.f_setData(position, slot);
  }
  f_setData(position: number, slot: number): void {
    this.$_heroPos = position;
    this.$_itemType = slot;
    models.f_hero.$_heroUpPos = position;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_getBackData(): unknown[] {
    return [this.$_heroPos, this.$_itemType];
  }
  override f_getDatas(): ItemsModelInfo[] {
    return WearEqmView.f_getItemInfos(this.$_heroPos, this.$_itemType);
  }
  override f_onClickCloseBtn(): void {
    this.close();
  }
}

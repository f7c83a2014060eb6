import { skinned } from '../../engine';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { QuickFightItemSkin } from './skins';

/** Icon of an item that a quick fight can bring. */
export class QuickFightItem extends skinned(ScrollerItem2<number>, QuickFightItemSkin) {
  override f_drawData(item: number): void {
    this.$_icon.item = [item, 1];
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }
}

import { skinned } from '../../engine';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { QuickFightItemSkin } from './skins';

/** A thing that a quick fight brings. */
export class QuickFightItem extends skinned(ScrollerItem2, QuickFightItemSkin) {
  override f_dataChange(item: number): void {
    this.$_data = item;
    this.$_icon.item = [item, 1];
  }
  override f_clearData(): void {
    this.$_data = null;
    this.$_icon.item = null;
  }
}

import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ItemDiamond } from '../../icons/ItemDiamond';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { BagItemSkin } from '../skins';

/** A cell of the grid. It shows an item or is empty. */
export class BagItem extends skinned(ScrollerItem2<ItemsModelInfo>, BagItemSkin) {
  /** Width and height. */
  static readonly SIZE = 130;

  declare private $_icon: ItemDiamond;

  override f_initUI(): void {
    this.$_iconBack.visible = false;
    this.$_icon = this.own(Manager_T.$_pool.f_create(ItemDiamond));
    this.$_icon.f_move(this.$_iconBack.x, this.$_iconBack.y);
    const { $_commLayer, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconLayer4 } = this;
    this.f_addViewChild(this.$_icon, $_commLayer, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconLayer4);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.f_clearData();
  }
  override f_drawData(info: ItemsModelInfo): void {
    this.$_icon.f_setData(info);
  }
}

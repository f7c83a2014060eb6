import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ItemDiamond } from '../../icons/ItemDiamond';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { BagItemSkin } from '../skins';

/** A place in the bag, maybe with a thing in it. */
export class BagItem extends skinned(ScrollerItem2, BagItemSkin) {
  static readonly SIZE = 130;

  declare $_data: ItemsModelInfo | null;
  declare private $_icon: ItemDiamond;

  override f_initUI(): void {
    this.$_iconBack.visible = false;
    this.$_icon = this.own(Manager_T.$_pool.f_create(ItemDiamond));
    this.$_icon.f_move(this.$_iconBack.x, this.$_iconBack.y);
    const { $_commLayer, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconLayer4 } = this;
    this.f_addViewChild(this.$_icon, $_commLayer, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconLayer4);
  }
  f_dataChange(info: ItemsModelInfo | null): void {
    this.$_data = info;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_clearData(): void {
    this.$_data = null;
    this.$_icon.f_clearData();
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.$_icon.f_setData(this.$_data);
  }
}

import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ItemsEvent } from '../../stores/ItemsConst';
import type { ItemGiftCVO } from '../../stores/tables';
import { ItemGiftSelectItemSkin } from '../skins';

/** Height of the background of a reward that has a check box. */
const BACK_HEIGHT = 212;

/** One of the rewards of a gift. */
export class ItemGiftTipsItem extends skinned(ScrollerItem2<ItemGiftCVO>, ItemGiftSelectItemSkin) {
  static readonly $_ITEM_WIDTH = 134;

  override f_drawData(gift: ItemGiftCVO): void {
    this.$_icon.item = gift.$_gains;
    this.$_nameTxt.html = gift.$_gains?.f_colorName ?? '';
  }
}

/** One of the rewards of a gift, which the player can select. */
export class ItemGiftSelectItem extends ItemGiftTipsItem {
  override f_initUI(): void {
    super.f_initUI();
    this.$_clickImg.height = BACK_HEIGHT;
    this.$_checkBox.visible = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const items = models.f_getItems();
    this.f_addE(items, ItemsEvent.$_ITEM_GIFT_INDEX_SELECT, this.f_drawSelect);
    this.f_addE(this.$_clickImg, EventType.TOUCH_TAP, () => {
      items.f_giftSelectIndex = this.$_data?.$_index ?? 0;
    });
  }
  override f_drawData(gift: ItemGiftCVO): void {
    super.f_drawData(gift);
    this.f_drawSelect();
  }
  f_drawSelect(): void {
    const isSelected = !!this.$_data && models.f_getItems().f_giftSelectIndex === this.$_data.$_index;
    this.$_select.visible = isSelected;
    this.$_selectBg.visible = isSelected;
  }
}

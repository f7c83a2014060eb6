import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ItemsEvent } from '../../stores/ItemsConst';
import type { ItemGiftCVO } from '../../stores/tables';
import { ItemGiftSelectItemSkin } from '../skins';

/** Height of the background of a reward that has a check box. */
const BACK_HEIGHT = 238;

/** One of the rewards of a gift. */
export class ItemGiftTipsItem extends skinned(ScrollerItem2<ItemGiftCVO>, ItemGiftSelectItemSkin) {
  static readonly $_ITEM_WIDTH = 134;

  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.drawOwned);
  }
  override f_drawData(gift: ItemGiftCVO): void {
    this.$_icon.item = gift.$_gains;
    this.$_nameTxt.html = gift.$_gains?.f_colorName ?? '';
    this.drawOwned();
  }
  /** Shows how many the player owns. For fragments, it also shows how many are needed. */
  private drawOwned(): void {
    const item = this.$_data?.$_gains?.cvo;
    const owned = item ? models.f_getItems().f_getOwnedCount(item.id) : 0;
    this.$_ownedTxt.text = word('shopIV1', item?.f_hechengNeed ? `${owned}/${item.f_hechengNeed}` : owned);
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
    const select = () => {
      items.f_giftSelectIndex = this.$_data?.$_index ?? 0;
    };
    // The icon opens the tip of the item when it is tapped. Select the reward in that case, too.
    for (const part of [this.$_clickImg, this.$_icon]) this.f_addE(part, EventType.TOUCH_TAP, select);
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

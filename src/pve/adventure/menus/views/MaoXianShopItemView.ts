/*
 * Draws one item of the adventure shop and requests its purchase. The table row gives the item,
 * price and limit, while the shop model knows how many the player has bought. Shop events
 * therefore only invalidate the data, and the next drawing reads the model again. Drawing and
 * buying use the same `purchasesLeft`, so they follow the same limit.
 */
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../../framework/InvalidationType_T';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ShopEvent } from '../../../../items/shop/ShopConst';
import type { ShopItemCvo } from '../../../../items/shop/tables';
import { mxwfshopItemSkin } from '../skins';

/** The table stores the reduced price in tenths of the full price, so 10 means no discount. */
const FULL_PRICE = 10;

/** An item that a merchant sells. */
export class MaoXianShopItemView extends skinned(ScrollerItem2<ShopItemCvo>, mxwfshopItemSkin) {
  /**
   * The currency picture and the price lie on top of the button, so they react to taps as well.
   */
  override f_initUI(): void {
    this.button(this.buy, this.$_buy, this.$_money, this.$_price);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // Also redraw when the server resets the purchased amounts. Otherwise, the item would still look sold out.
    for (const event of [ShopEvent.$_SHOP_BUY_EVENT, ShopEvent.$_SHOP_REFRESH_EVENT]) {
      this.f_addE(models.f_getShop(), event, () => this.f_invalidate(InvalidationType_T.$_DATA));
    }
  }
  override f_drawData(row: ShopItemCvo): void {
    const { $_base_id, $_item_count, $_discount } = row;
    this.$_icon.item = [$_base_id, $_item_count];
    // An item that is missing from the table leaves the name blank.
    this.$_name.html = GameManager.cvo.f_getItem().f_getCvo($_base_id)?.f_colorName ?? '';
    const isReduced = $_discount < FULL_PRICE;
    this.$_flag.visible = this.$_flagText.visible = isReduced;
    // A value of 8 shows the number 8 and a suffix; 0 or less shows a separate text without a
    // number.
    this.$_flagText.text = $_discount <= 0 ? word('shopIV11') : `${$_discount}${word('shopIV9')}`;
    this.$_money.source = `comN1_money_${row.$_label1}_png`;
    this.$_price.text = `${row.$_price1}`;
    const isAvailable = this.purchasesLeft > 0;
    this.$_buy.visible = this.$_money.visible = this.$_price.visible = isAvailable;
    this.$_soldOut.visible = !isAvailable;
  }
  /**
   * With a limit of 1, one purchase leaves 0 and the item is sold out. Before a row is set, the
   * result is also 0, so nothing can be bought.
   */
  private get purchasesLeft(): number {
    const { $_data: row } = this;
    return row ? row.$_limit - models.f_getShop().f_get_shop_buy_count(row.id) : 0;
  }
  private buy(): void {
    // Checks the limit again at the tap, because the count may have changed since the last
    // drawing.
    if (this.$_data && this.purchasesLeft > 0) controls.$_shop.buy(this.$_data.id, 1);
  }
}

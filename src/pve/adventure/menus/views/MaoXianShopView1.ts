import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import type { ShopItemCvo } from '../../../../items/shop/tables';
import { MaoXianEvent } from '../../MaoXianConst';
import { mxwf05Skin } from '../skins';
import { MaoXianShopItemView } from './MaoXianShopItemView';

// Pixels
const ITEM_WIDTH = 146;
const GAP = 27;
const FIRST_X = 40;
/** Number of items that fit side by side without scrolling. */
const MAX_PER_ROW = 3;

/** Shows the goods that the player can buy in the running mission. */
export class MaoXianShopView1 extends skinned(ScreenView, mxwf05Skin) {
  declare private list: Rows<ShopItemCvo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, MaoXianShopItemView, { emptyText: 'adventureNoTraders' });
    this.drawGoods();
    this.button(this.close, this.$_back);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getShop(), [MaoXianEvent.$_MXWF_SHOP_LIST], this.drawGoods);
  }
  private drawGoods(): void {
    const table = GameManager.cvo.f_getShopItem();
    const goods = models.f_getShop().$_mxwfShopIds.flatMap((id) => table.f_getInfo(id) ?? []);
    const { length } = goods;
    const scroller = this.$_scroller;
    // Centre the items if all of them are visible at once.
    const fitsInRow = length > 0 && length <= MAX_PER_ROW;
    scroller.x = FIRST_X + (fitsInRow ? (scroller.width - (ITEM_WIDTH * length + GAP * (length - 1))) / 2 : 0);
    scroller.scrollPolicyH = fitsInRow ? 'off' : 'on';
    this.list.show(goods);
  }
}

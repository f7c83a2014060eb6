import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { ShopBuyCMD, ShopQueryCMD, ShopRefreshCMD } from './messages';

export class ShopControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_query();
  }
  /** Requests the player's purchases and the goods of all tabs. */
  f_query(): void {
    send(ShopQueryCMD, { $_type: ShopQueryCMD.$_WITH_GOODS });
  }
  /** Buys goods `count` times. `goods` is the id of a `ShopItemCvo`, not an item id. */
  buy(goods: number, count: number): void {
    send(ShopBuyCMD, { id: goods, $_count: count });
  }
  /** Replaces the goods of a tab by others. */
  f_refresh(shop: number, tab: number): void {
    send(ShopRefreshCMD, { $_shop_id: shop, $_index: tab });
  }
}

import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { ShopBuyCMD, ShopQueryCMD, ShopRefreshCMD } from './messages';

export class ShopControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_query();
  }
  /** What has been bought, and what each tab of each shop sells. */
  f_query(): void {
    send(ShopQueryCMD, { $_type: ShopQueryCMD.$_WITH_GOODS });
  }
  /** `goods` is the row of the shop, not the item. */
  buy(goods: number, count: number): void {
    send(ShopBuyCMD, { id: goods, $_count: count });
  }
  /** Uses a refresh. */
  f_refresh(shop: number, tab: number): void {
    send(ShopRefreshCMD, { $_shop_id: shop, $_index: tab });
  }
}

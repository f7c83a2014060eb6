import { ConditionVO } from '../../core/config/ConditionVO';
import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { ViewId } from '../../core/ViewId';

/** Opens the shop screen with this shop. If the shop is still locked, tells the player why and stays here. */
export function openShop(id: number): void {
  const shop = GameManager.cvo.f_getShopType().f_getInfo(id);
  if (ConditionVO.f_isAllSatisfy(shop?.$_cond, null, true)) goTo(ViewId.SHOP, id);
}

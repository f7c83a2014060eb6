import { GainLossVO } from '../../core/config/GainLossVO';
import { controls } from '../../core/registry/controls';
import type { ShopItemCvo } from '../../items/shop/tables';

/** Buys the goods once. Shows a message if the player cannot pay for them. */
export function buyOne(goods: ShopItemCvo | null | undefined): void {
  if (goods && GainLossVO.f_isAllEnough(goods.f_losses, true)) controls.$_shop.buy(goods.id, 1);
}

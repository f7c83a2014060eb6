import { GameConst } from '../../../../core/config/GameConst';
import { GameManager } from '../../../../core/GameManager';
import { goTo } from '../../../../core/links/open';
import { ViewId } from '../../../../core/ViewId';
import type { Image } from '../../../../engine';
import { DxLabel } from '../tables';

/**
 * Draws the button that leads to the shop of the targeted draw, or hides it if the tables contain no such shop. Returns
 * the function to call when the button is tapped.
 */
export function drawShopButton(back: Image, icon: Image, name: Image): () => void {
  const id = GameManager.cvo.f_getDxZhaomu().f_getLabel(DxLabel.SHOP)?.f_getNumber() ?? 0;
  const shop = GameManager.cvo.f_getShopType().f_getByShopId(id);
  for (const part of [back, icon, name]) part.visible = !!shop && !GameConst.$_minGame_verify;
  icon.source = shop?.$_shop_icon ?? '';
  name.source = shop?.$_shop_name_icon ?? '';
  return () => goTo(ViewId.SHOP, id);
}

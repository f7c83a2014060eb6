import { ConditionVO } from '../../../core/config/ConditionVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { ScrollerItem3 } from '../../../framework/ui/scroll/ScrollerItem3';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedEvent } from '../../../home/red/RedConst';
import { ShopTypeIconSkin } from '../skins';
import type { ShopTypeCVO } from '../tables';

/** An entry in the list of shops. Its data is the id of the shop. */
export class ShopTypeIcon extends skinned(ScrollerItem3<number>, ShopTypeIconSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClick, this.$_commonLayer).f_closeOffset = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const red = models.red;
    this.f_addE(red, RedEvent.$_RED_CHANGE, () => this.f_invalidate(InvalidationType_T.$_DATA));
  }
  override f_onItemSelected(): void {
    this.f_drawData();
  }

  private get shop(): ShopTypeCVO | undefined {
    return GameManager.cvo.f_getShopType().f_getInfo(this.$_data ?? 0);
  }
  override f_drawData(): void {
    const { shop } = this;
    if (!shop) return;
    const model = models.f_getShop();
    const isOpen = ConditionVO.f_isAllSatisfy(shop.$_cond);
    this.$_shopIcon.source = shop.$_shop_icon;
    this.$_shopName.source = shop.$_shop_name_icon;
    this.$_lockLayer.visible = !isOpen;
    this.$_txtOpen.text = shop.$_desc;
    this.$_commonLayer.touchEnabled = isOpen;
    this.$_redIcon.visible = isOpen && model.f_checkRedByShop(shop.$_shop_id);
    this.$_isSelect.visible = isOpen && model.$_curShopID === shop.$_shop_id;
  }
  f_onClick(): void {
    const { shop } = this;
    if (!shop) return;
    if (ConditionVO.f_isAllSatisfy(shop.$_cond)) models.f_getShop().f_openShop1(shop.$_shop_id);
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_SHOP_INDEX);
  }
}

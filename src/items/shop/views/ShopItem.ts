import type { BuyButton } from '../../../charge/purchase/buyButton';
import { ConditionVO } from '../../../core/config/ConditionVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type Group, type Image, type Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import type { ItemIcon } from '../../icons/itemIcon';
import { ShopConst } from '../ShopConst';
import { ShopItemSkin } from '../skins';
import type { ShopItemCvo } from '../tables';

/** Value of `$_discount` for goods whose price is not reduced. */
const FULL_PRICE = 10;
/** Value of `$_type` for goods for which the player pays with items. */
const EXCHANGE = 2;

/** Base of the cells that show one of the goods. Each subclass has its own skin. */
export abstract class GoodsItem extends ScrollerItem2<ShopItemCvo> {
  declare $_icon: ItemIcon;
  declare $_itemName: Label;
  declare $_limitText: Label;
  /** The discount. */
  declare $_zheLayer: Group;
  declare $_zhe: Label;
  /**
   * Marks a hero who would activate the combination skill of a hero in the line-up. A combination skill is only active
   * while a suitable partner is in the line-up.
   */
  declare $_jbIcon: Image;
  /** Marks a hero who is in the line-up. */
  declare $_szIcon: Image;
  /** Marks the item whose tip has led the player to the shop. */
  declare $_xuqiuImage: Image;
  declare $_buyBtn: BuyButton;
  declare $_fullImage: Image;

  /** Pictures on goods that the player cannot buy any more: "exchanged", and "sold out". */
  protected readonly stamps: readonly [string, string] = ['comN3_tag_yiduihuan_png', Pic.SOLD_OUT];

  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onBuy, this.$_buyBtn);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }

  override f_drawData(goods: ShopItemCvo): void {
    this.$_icon.item = [goods.$_base_id, goods.$_item_count];
    this.$_itemName.text = GameManager.cvo.f_getItem().f_getCvo(goods.$_base_id)?.f_name ?? '';
    this.$_buyBtn.price = goods.f_loss;
    this.f_drawMarks(goods);
    this.f_drawLimit(goods);
  }
  f_drawMarks({ $_base_id, $_discount }: ShopItemCvo): void {
    const activatesCombination = models.f_hero.f_hasJiban($_base_id);
    const isInTeam = !activatesCombination && models.f_getItems().f_getHeroStore().f_isBattle($_base_id);
    this.$_jbIcon.visible = activatesCombination;
    this.$_szIcon.visible = isInTeam;
    this.$_zheLayer.visible = !activatesCombination && !isInTeam && $_discount !== FULL_PRICE;
    this.$_zhe.text = $_discount + word('shopIV9');
    this.$_xuqiuImage.visible = models.f_getShop().f_getLinkItem($_base_id);
  }
  f_drawLimit(goods: ShopItemCvo): void {
    const { $_limit, f_hasBuyCnt } = goods;
    const bought = models.f_getShop().f_get_shop_buy_count(goods.id);
    const isOpen = ConditionVO.f_isAllSatisfy(goods.$_cond);
    const text = $_limit > 0 ? word('shopIV3', `${bought}/${$_limit}`) : '';
    HtmlUtil_T.f_setHtml(this.$_limitText, isOpen ? text : goods.$_cond_desc);
    this.$_buyBtn.purchasesLeft = f_hasBuyCnt ? 1 : 0;
    this.$_buyBtn.visible = isOpen || !f_hasBuyCnt;
    this.$_fullImage.source = this.stamps[goods.$_type === EXCHANGE ? 0 : 1];
  }

  f_onBuy(): void {
    const goods = this.$_data;
    if (!goods?.f_hasBuyCnt) return;
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_SHOP_BTN);
    const shop = GameManager.cvo.f_getShopType().f_getByShopId(goods.$_shop_id);
    const isInActivityHub = shop?.$_type === ShopConst.$_SHOP_TYPE_ACT_CHANGE;
    open(ViewId.SHOP_BUY, goods.id, isInActivityHub ? ViewId.ACTIVITY : ViewId.SHOP);
  }
}

/** Base of the cells in some event shops, whose skins have no marks. */
export abstract class EventGoodsItem extends GoodsItem {
  protected override readonly stamps = ['shop_yiduihuan_png', 'shop_yishoukongt_png'] as const;

  override f_drawMarks(): void {}
}

/** A cell of a shop that shows its goods in a grid. */
export class ShopItem extends skinned(GoodsItem, ShopItemSkin) {}

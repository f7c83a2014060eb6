import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { RoleEvent } from '../../../../core/role/RoleEvent';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { ShopEvent } from '../../../../items/shop/ShopConst';
import type { ShopItemCvo } from '../../../../items/shop/tables';
import { EventGoodsItem } from '../../../../items/shop/views/ShopItem';
import { XslgExchangeItemSkin, XslgExchangeSkin } from '../skins';
import { XslgEvent } from '../XslgConst';

/** Shop in which the player spends pack coins. */
export class XslgExchangeView extends skinned(ScreenView, XslgExchangeSkin) {
  /** Id of the shop. */
  $_id = 0;
  declare private goods: Rows<ShopItemCvo>;

  override f_show(shop: number): void {
    this.$_id = shop;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.$_id];
  }

  override f_configUI(): void {
    super.f_configUI();
    const money = GameManager.cvo.f_getMoneyIcon().f_getByType(MoneyConst.$_MONEY_XSLG);
    this.$_coin.source = money?.$_source;
    this.button(() => money && FloatMsg.f_show(money.f_name), this.$_coin);
    this.goods = rowsIn(this.$_scroller, XslgExchangeItem, { columns: 3 });
    this.button(this.goBack, this.$_close);
    this.drawCoins();
    this.drawGoods();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_XSLG_COIN], this.drawCoins);
    this.follow(models.f_getShop(), [ShopEvent.$_SHOP_BUY_EVENT, ShopEvent.$_SHOP_REFRESH_EVENT], this.drawGoods);
    this.follow(models.f_getXslg(), [XslgEvent.$_XSLG_UPDATE], this.check);
  }
  private drawCoins(): void {
    this.$_count.text = `${models.$_role?.f_xslgCoin ?? 0}`;
  }
  private drawGoods(): void {
    this.goods.show(GameManager.cvo.f_getShopItem().f_getShopIdInfo(this.$_id));
  }
  /** Closes the shop when the packs that belong to it are no longer on sale. */
  private check(): void {
    if (models.f_getXslg().f_all?.$_shopId !== this.$_id) this.goBack();
  }
}

export class XslgExchangeItem extends skinned(EventGoodsItem, XslgExchangeItemSkin) {}

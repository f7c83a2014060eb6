/*
 * Shows the goods for which the player can exchange an event's item, with the number he holds and
 * the time left. The caller passes two ids: the shop id selects the goods, and the event id
 * selects the row with the item and the end. Shop events redraw the goods, changed holdings redraw
 * the item, and a repeated check closes the window near the end.
 */
import { GameManager } from '../../../../core/GameManager';
import { serverSeconds } from '../../../../core/net/serverTime';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { ShopEvent } from '../../../../items/shop/ShopConst';
import type { ShopItemCvo } from '../../../../items/shop/tables';
import { EventGoodsItem } from '../../../../items/shop/views/ShopItem';
import { gjwf2Skin, gjwf3Skin } from '../skins';
import type { GuajiwanfaResCVO } from '../tables';

/**
 * In milliseconds, whereas `f_end` and `serverSeconds` count in seconds.
 */
const SECOND = 1000;
/**
 * The window closes this number of seconds before the event ends, because a purchase might otherwise reach the server
 * too late.
 */
const CLOSE_SECONDS = 3;

/** The shop of an event, as a window. */
export class GuajiwanfaDuihuanView extends skinned(ScreenView, gjwf2Skin) {
  private shop = 0;
  /** Id of the event. */
  private id = 0;
  /**
   * Set in `f_configUI`; `f_drawGoods` must not run before that.
   */
  declare private list: Rows<ShopItemCvo>;

  /**
   * The ids are stored before the call of the base method, so that anything it starts already
   * finds them.
   */
  override f_show(shop: number, id: number): void {
    this.shop = Number(shop);
    this.id = Number(id);
    super.f_show();
  }
  /**
   * Same order as the parameters of `f_show`.
   */
  override f_getBackData(): unknown[] {
    return [this.shop, this.id];
  }
  private get row(): GuajiwanfaResCVO | undefined {
    return GameManager.cvo.f_getGjwf().f_getSinglyInfo(this.id);
  }

  /**
   * The list has to exist before `f_drawGoods` fills it. The first check of the end is deferred,
   * so the window does not close in the middle of its own setup.
   */
  override f_configUI(): void {
    super.f_configUI();
    this.$_time.end = this.row?.f_end;
    this.list = rowsIn(this.$_scroller, GuajiwanfaDuihuanItem, { columns: 3 });
    this.button(this.close, this.$_closeBtn);
    this.f_drawGoods();
    this.f_drawItem();
    this.drawLater(this.f_checkEnd);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getShop(), [ShopEvent.$_SHOP_BUY_EVENT, ShopEvent.$_SHOP_REFRESH_EVENT], this.f_drawGoods);
    this.followHoldings(this.f_drawItem);
    this.every(SECOND, this.f_checkEnd);
  }
  f_drawGoods(): void {
    this.list.show(GameManager.cvo.f_getShopItem().f_getShopIdInfo(this.shop));
  }
  f_drawItem(): void {
    const { row } = this;
    this.$_itemIcon.source = row?.f_image ?? '';
    this.$_count.text = row ? `${models.f_getGuajiwanfa().f_getHeld(row)}` : '';
  }
  /**
   * With an end at 1000, the window closes from second 997 on, since 1000 - 997 = 3. An event
   * without an end gives undefined, and the window stays open.
   */
  f_checkEnd(): void {
    const end = this.row?.f_end;
    if (end && end - serverSeconds() <= CLOSE_SECONDS) this.close();
  }
}

export class GuajiwanfaDuihuanItem extends skinned(EventGoodsItem, gjwf3Skin) {}

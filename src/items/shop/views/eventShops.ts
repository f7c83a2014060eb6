import { GameManager } from '../../../core/GameManager';
import { serverClock } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { ShopConst } from '../ShopConst';
import { actRankshopSkin, SmsdItemSkin, smsd1Skin, ZpdhSkin, ZtsdSkin } from '../skins';
import type { ShopItemCvo } from '../tables';
import { EventShopView, ExchangeView, TimedShopView } from './EventShopView';
import { GoodsItem } from './ShopItem';

const bannerOf = (shop: number) => GameManager.cvo.f_getShopType().f_getInfo(shop)?.$_banner;

/** A shop in which the player pays with the items that he has collected in an event. */
export class ZtsdView extends skinned(ExchangeView, ZtsdSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    // Some currencies are not in the bag. The server may send their new amount after the purchase.
    this.followHoldings(this.drawAmount);
  }
  override f_drawData(): void {
    super.f_drawData();
    const banner = bannerOf(this.$_shopID);
    if (banner && !this.$_banner.url) this.$_banner.url = GameManager.$_path.f_getDhscpath(banner, 'png');
    const { $_money } = controls;
    this.$_itemImage.source = $_money.f_getSource($_money.f_getMoneyType(this.collectedItem));
    this.drawAmount();
  }
  private get collectedItem(): number {
    return Number(this.goods[0]?.$_label1);
  }
  private drawAmount(): void {
    this.$_count.text = `${models.f_getItems().f_getSelfCount(this.collectedItem)}`;
  }
}

/**
 * A discount shop. First come the goods that can be bought a limited number of times, then those without a limit and
 * those that are sold out.
 */
export class RankActivityShopView extends skinned(ExchangeView, actRankshopSkin) {
  override f_configUI(): void {
    super.f_configUI();
    models.f_getShop().f_seeActRankShop();
  }
  protected override get goods(): readonly ShopItemCvo[] {
    const isLimited = (row: ShopItemCvo) => row.$_limit > 0 && row.f_hasBuyCnt;
    return super.goods.toSorted((a, b) => Number(isLimited(b)) - Number(isLimited(a)));
  }
}

/** The secret shop, which has only a few goods. The player can buy most of them only once. */
export class SmsdView extends skinned(TimedShopView, smsd1Skin) {
  protected override get help(): string {
    return 'smsdIV1';
  }
  protected override get scroller(): Scroller_TT {
    return this.$_scroller;
  }
  protected override initList(list: ScrollerContainer2): void {
    list.f_initialize(SmsdItem, 720, 150);
  }
  override f_configUI(): void {
    super.f_configUI();
    for (const [i, text] of [this.$_des0, this.$_des1, this.$_des2].entries()) text.text = word(`smsdIV${i + 2}`);
  }
  override f_drawData(): void {
    super.f_drawData();
    const banner = bannerOf(this.$_shopID);
    if (banner && !this.$_banner.url) this.$_banner.url = GameManager.$_path.f_getShenmiShoppath(banner, 'png');
  }
  /** Returns the time at which the shop closes or, if the server renews the goods every week, next Monday. */
  override f_getEndTime(): number | undefined {
    const tab = GameManager.cvo.f_getShopIndex().f_getShopInfo(this.$_shopID);
    if (tab?.$_refresh_type !== ShopConst.$_REFRESH_TIME_WEEK) return super.f_getEndTime();
    const { f_serverTime, f_serverSecond } = serverClock();
    return f_serverSecond + DateUtil_T.f_getNextWeekDiff(f_serverTime);
  }
}
export class SmsdItem extends skinned(GoodsItem, SmsdItemSkin) {}

/** One tab of an exchange shop without a countdown (`$_SHOP_TYPE_ACT_CHANGE`). */
export class ShopChangeActView extends skinned(EventShopView, ZpdhSkin) {
  private tab = 0;

  override f_start(): void {
    super.f_start();
    this.visible = false;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.visible = true;
  }
  override f_setData([shop, tab]: readonly [shop: number, tab: number]): void {
    this.tab = tab;
    super.f_setData(shop);
  }
  protected override get scroller(): Scroller_TT {
    return this.$_shopItemScroller;
  }
  protected override get goods(): readonly ShopItemCvo[] {
    return models.f_getShop().f_getShopIDs1(this.$_shopID, this.tab);
  }
}

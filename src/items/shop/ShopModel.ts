import { ActivityConst } from '../../activity/framework/ActivityConst';
import { isSeenToday, seeToday } from '../../activity/framework/seen';
import { ConditionVO } from '../../core/config/ConditionVO';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverClock, serverMilliseconds, serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { HoldingsEvent, holdings } from '../../framework/holdings';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { MaoXianEvent } from '../../pve/adventure/MaoXianConst';
import { CrossPvpLabel } from '../../pvp/crossladder/CrossPvpConst';
import { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { ShopConst, ShopEvent } from './ShopConst';
import { ShopTimeRule, type TimeRange } from './shopTimes';
import { type ShopIndexCVO, type ShopItemCvo, tabKey } from './tables';

/** The refreshes of a tab that the player has used. */
export interface ShopRefresh {
  /** Number of used free refreshes. */
  $_freeCount: number;
  /** Number of used paid refreshes. */
  $_refreshCount: number;
  /** Server time in seconds at which the player gets back a used free refresh. */
  $_shopUtime: number;
}
export interface ShopGoods {
  id: number;
  sort: number;
}

/** Id of the shop that sells for diamonds. */
const FIRST_SHOP = 1;
/** Tab of the arena shop with goods that need a certain role level. */
const ARENA_REWARDS_TAB = 2;
/** Lowest id of an event shop. */
const FIRST_EVENT_SHOP = 1000;

/** Knows the goods of all shops, the player's purchases, and which event shops are open. */
export class ShopModel extends BaseModel_T {
  // Maps and sets of tabs use the key from `tabKey`.

  /** The ids of the goods in each tab, as last sent by the server. */
  declare $_shopIDs: Map<number, readonly number[]>;
  /** How often the player has bought goods, by goods id. The server resets these numbers when it renews the goods. */
  declare $_shopLimit: Map<number, number>;
  declare private refreshes: Map<number, ShopRefresh>;
  /** The tabs with new goods that the player has not seen yet. */
  declare private unseenTabs: Set<number>;
  /** True while the client waits for the goods. */
  declare private isQueryPending: boolean;
  /** The shop that the shop screen shows. */
  declare $_curShopID: number;
  /** `ViewId` of the screen from which the player opened the purchase dialog. */
  declare $_buyViewID: number;
  /** Goods of the adventure shop. */
  declare $_mxwfShopIds: readonly number[];
  /** The item that the shop highlights, because the player has followed a link from its tip. 0 for none. */
  declare private linkItem: number;

  override f_init(): void {
    this.$_shopIDs = new Map();
    this.$_shopLimit = new Map();
    this.refreshes = new Map();
    this.unseenTabs = new Set();
    this.isQueryPending = false;
    this.$_curShopID = 0;
    this.$_buyViewID = 0;
    this.$_mxwfShopIds = [];
    this.linkItem = 0;
    this.redsDependOn(holdings, [HoldingsEvent.$_CHANGE]);
  }

  /** Requests the goods again, because event shops open and close at midnight, and daily limits are reset. */
  override f_newDay(): void {
    controls.$_shop.f_query();
  }

  // Server messages

  /** Called when the server has confirmed a purchase. */
  buy(id: number, count: number): void {
    this.$_shopLimit.set(id, this.f_get_shop_buy_count(id) + count);
    const goods = GameManager.cvo.f_getShopItem().f_getInfo(id);
    if (goods) this.showBought(goods, count);
    this.updateRedsOf(goods?.$_shop_id);
    this.raise(ShopEvent.$_SHOP_BUY_EVENT, id);
  }
  /** Shows what the player has bought. */
  private showBought(goods: ShopItemCvo, count: number): void {
    if (goods.$_shop_id >= FIRST_EVENT_SHOP) {
      // Only purchases for diamonds show this message. After all others, the server opens the window of gained items.
      if (goods.$_label1 !== 'gold') return;
      const name = GameManager.cvo.f_getItem().f_getCvo(goods.$_base_id)?.f_name ?? '';
      FloatMsg.f_show(word('shopIV16', goods.$_price1, name, goods.$_item_count));
      return;
    }
    const { $_base_id: f_base_id } = goods;
    const gains = [ItemsModelInfo.from({ f_base_id, $_quantity: count * goods.$_item_count })];
    if (f_base_id === ladderTicket()) models.f_getCrossPvp().f_buyTicketPost(gains);
    else open(ViewId.GONG_XI_HUO_DE, gains);
  }

  /** Replaces the purchased amounts of all goods. */
  f_queryList(purchases: ReadonlyMap<number, number>): void {
    this.$_shopLimit = new Map(purchases);
    this.isQueryPending = false;
    this.onLimitsChanged();
  }
  f_refreshShop(
    shop: number,
    tab: number,
    freeCount: number,
    refreshCount: number,
    nextFree: number,
    goods: readonly number[],
  ): void {
    const key = tabKey(shop, tab);
    this.$_shopIDs.set(key, goods);
    this.refreshes.set(key, { $_freeCount: freeCount, $_refreshCount: refreshCount, $_shopUtime: nextFree });
    this.updateRedsOf(shop);
    this.raise(ShopEvent.$_SHOP_REFRESH_EVENT);
  }
  /** Resets the purchased amounts of these goods, so that the player can buy them again up to their limits. */
  f_deleteLimits(goods: readonly number[]): void {
    for (const id of goods) this.$_shopLimit.delete(id);
    this.onLimitsChanged();
  }
  private onLimitsChanged(): void {
    // The red dot of the arena's shop is only on while the player can still buy something there.
    this.updateRedsOf(ShopConst.$_SHOP_ARENA);
    this.raise(ShopEvent.$_SHOP_REFRESH_EVENT);
  }
  f_noticeRed(shop: number, tab: number): void {
    this.unseenTabs.add(tabKey(shop, tab));
    this.updateRedsOf(shop);
  }
  /** Updates the goods of the adventure shop. */
  f_updateMxwf(goods: readonly number[]): void {
    this.$_mxwfShopIds = goods;
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, '======冒险商店协议', goods.length);
    this.raise(MaoXianEvent.$_MXWF_SHOP_LIST);
  }

  // Goods and refreshes

  f_get_shop_buy_count(id: number): number {
    return this.$_shopLimit.get(id) ?? 0;
  }
  /** Returns the goods of a tab, reduced to their ids and their order. */
  f_getShopIDs(shop: number, tab: number): ShopGoods[] {
    return this.f_getShopIDs1(shop, tab).map(({ id, sort }) => ({ id, sort }));
  }
  /** Returns the table rows of the goods on a tab, sorted. The list is empty until the server has sent the goods. */
  f_getShopIDs1(shop: number, tab: number): ShopItemCvo[] {
    const table = GameManager.cvo.f_getShopItem();
    const goods = (this.$_shopIDs.get(tabKey(shop, tab)) ?? []).flatMap((id) => {
      const row = table.f_getInfo(id);
      if (!row) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `商店物品id:[${id}]不存在`);
      return row ?? [];
    });
    return goods.sort(this.f_sortFun);
  }
  f_sortFun(a: ShopGoods, b: ShopGoods): number {
    return a.sort - b.sort || a.id - b.id;
  }
  f_getRefreshShop(shop: number, tab: number): ShopRefresh {
    return this.refreshes.get(tabKey(shop, tab)) ?? { $_freeCount: 0, $_refreshCount: 0, $_shopUtime: 0 };
  }

  /** Requests the goods of a tab if they are unknown, or if there is a new free refresh. */
  f_openShop(shop: number, tab: number): void {
    const { $_freeCount, $_shopUtime } = this.f_getRefreshShop(shop, tab);
    // The player gets back a used free refresh at the time `$_shopUtime`.
    const hasNewFreeRefresh = $_freeCount > 0 && $_shopUtime <= serverSeconds();
    if ((this.$_shopIDs.has(tabKey(shop, tab)) && !hasNewFreeRefresh) || this.isQueryPending) return;
    this.isQueryPending = true;
    controls.$_shop.f_query();
  }
  /**
   * Marks the goods of a tab as seen. Call this when the player leaves the tab, not when he opens it, because the red
   * dot shows him where the new goods are.
   */
  markSeen(shop: number, tab: number): void {
    const key = tabKey(shop, tab);
    this.unseenTabs.delete(key);
    GameManager.$_localStorage.f_setDailyCheck(seenKey(key), true);
    this.updateRedsOf(shop);
  }
  /** Selects another shop on the open shop screen. */
  f_openShop1(shop: number): void {
    this.raise(ShopEvent.$_OPEN_SHOP, shop);
  }

  /** Sets the item that the shop highlights, because the player has followed a link from its tip. */
  f_updateLinkItem(item: number): void {
    this.linkItem = item;
  }
  /** Returns true if the shop highlights this item. */
  f_getLinkItem(item: number): boolean {
    return !!item && item === this.linkItem;
  }

  // Red dots

  f_invalidCheckRed(): void {
    this.updateReds();
  }
  /** Updates the red dots that depend on this shop. The arena and the guild have one of their own for their shops. */
  private updateRedsOf(shop: number | undefined): void {
    if (shop === ShopConst.$_SHOP_ARENA) models.f_getArena().f_invalidShopRed();
    if (shop === ShopConst.$_SHOP_GUILD) models.f_getGuild().f_invalidShopRed();
    this.updateReds();
  }
  override get reds(): Reds {
    const shops = GameManager.cvo.f_getShopType().f_getAllShopTypeID();
    return {
      [RedId.SHOPS]: () => shops.some((shop) => this.f_checkRedByShop(shop)),
      [RedId.RANK_SHOP]: () => this.f_shopActRankRed(),
    };
  }
  f_checkRedByShop(shop: number): boolean {
    return GameManager.cvo
      .f_getShopIndex()
      .f_getShopIndexs(shop)
      .some((tab) => this.f_checkShopIsRed(shop, tab));
  }
  f_checkShopIsRed(shop: number, tab: number): boolean {
    const row = GameManager.cvo.f_getShopType().f_getByShopId(shop);
    if (!ConditionVO.f_isAllSatisfy(row?.$_cond)) return false;
    if (this.f_isRefresh(shop, tab)) return true;
    const isUnseenInFirstShop = shop === FIRST_SHOP && !this.f_isOpen(shop, tab);
    const isArenaRewards = shop === ShopConst.$_SHOP_ARENA && tab === ARENA_REWARDS_TAB;
    return (isUnseenInFirstShop || isArenaRewards) && this.f_checkShopItem(this.f_getShopIDs1(shop, tab));
  }
  /** Returns true if the server has renewed the goods since the player last saw them. */
  f_isRefresh(shop: number, tab: number): boolean {
    return this.unseenTabs.has(tabKey(shop, tab));
  }
  /** Returns true if the player has seen the tab today. */
  f_isOpen(shop: number, tab: number): boolean {
    return GameManager.$_localStorage.f_isDailyCheck(seenKey(tabKey(shop, tab)));
  }
  /** Returns true if the player can buy at least one of the goods that have a limit. */
  f_checkShopItem(goods: readonly ShopItemCvo[]): boolean {
    return goods.some(
      (row) =>
        row.$_limit > 0 &&
        row.f_hasBuyCnt &&
        ConditionVO.f_isAllSatisfy(row.$_cond) &&
        GainLossVO.f_isAllEnough(row.f_losses),
    );
  }
  /** Returns true if a discount shop is open and the player has not looked at any of them today. */
  f_shopActRankRed(): boolean {
    return !isSeenToday(SaveDataUtil.$_ZHEKOU_SHANGDIAN) && this.f_shopActRankShowID().length > 0;
  }
  f_seeActRankShop(): void {
    seeToday(SaveDataUtil.$_ZHEKOU_SHANGDIAN);
    this.updateReds();
  }

  // Event shops

  /**
   * Returns the shops of the kind `$_SHOP_TYPE_ACT_CHANGE` that the activity hubs show, by the id of the hub tab. Each
   * hub tab shows one tab of a shop. Shop tabs without goods are skipped.
   */
  f_shopActShowID(): Map<number, [shop: number, tab: number]> {
    const { $_SHOP_ACT_CHANGE1, $_SHOP_ACT_CHANGE2, $_SHOP_ACT_CHANGE3 } = ActivityConst;
    const freeHubTabs = [$_SHOP_ACT_CHANGE1, $_SHOP_ACT_CHANGE2, $_SHOP_ACT_CHANGE3];
    const shopByHubTab = new Map<number, [number, number]>();
    for (const shop of GameManager.cvo.f_getShopType().f_getActTypeID()) {
      for (const tab of GameManager.cvo.f_getShopIndex().f_getShopIndexs(shop)) {
        const hubTab = this.f_getShopIDs1(shop, tab).length ? freeHubTabs.shift() : undefined;
        if (hubTab) shopByHubTab.set(hubTab, [shop, tab]);
      }
    }
    return shopByHubTab;
  }
  // Each of these methods returns the ids of the open shops of one kind.

  f_shopTitleActShowID(): number[] {
    return this.openShops(GameManager.cvo.f_getShopType().f_getTitleActID(), (tab) => this.isInTime(tab));
  }
  f_shopSecretShowID(): number[] {
    const isOpen = (tab: ShopIndexCVO) => tab.$_refresh_type === ShopConst.$_REFRESH_TIME_WEEK || this.isInTime(tab);
    return this.openShops(GameManager.cvo.f_getShopType().f_getSecretActID(), isOpen);
  }
  f_shopActRankShowID(): number[] {
    const isOpen = (tab: ShopIndexCVO) => this.isInTime(tab) && this.isForServer(tab);
    return this.openShops(GameManager.cvo.f_getShopType().f_getActRankID(), isOpen);
  }
  private openShops(shops: readonly number[], isOpen: (tab: ShopIndexCVO) => boolean): number[] {
    return shops.filter((shop) => {
      const tab = GameManager.cvo.f_getShopIndex().f_getShopInfo(shop);
      return tab && isOpen(tab);
    });
  }
  private isInTime({ $_time, $_refresh_type }: ShopIndexCVO): boolean {
    const rule = this.f_resolveTime($_time, $_refresh_type);
    if ($_refresh_type === ShopConst.$_OPEN_DAYS) return rule.f_isEnough();
    if ($_refresh_type !== ShopConst.$_OPEN_DATES || !rule.dates) return false;
    const [begin, end] = rule.dates;
    const now = serverMilliseconds() / 1000;
    return now >= begin && now <= end;
  }
  /** Returns true if the shop is open on this server. Some are only for servers that opened before or after a date. */
  private isForServer({ $_refresh_type, $_openday, $_ways }: ShopIndexCVO): boolean {
    if ($_refresh_type !== ShopConst.$_OPEN_DAYS || !$_openday) return true;
    const [year, month, day] = $_openday.split('-').map(Number);
    const endOfDate = new Date(year, month - 1, day + 1).getTime() / 1000;
    return $_ways === (serverClock().f_svrOpenTime < endOfDate ? 1 : 2);
  }

  f_resolveTime(time: string, _refreshType: number): ShopTimeRule {
    return new ShopTimeRule(time);
  }
  /** Returns the time range of a rule with server days. */
  f_getTypeOpenTime(rule: ShopTimeRule): TimeRange | undefined {
    return rule.days;
  }
  /** Returns the time range of a rule with dates. */
  f_getTypeExtraTime(rule: ShopTimeRule): TimeRange | undefined {
    return rule.datesOnServer;
  }
}

/** Returns the key under which the client stores that the player has seen a tab today. */
const seenKey = (key: number) => `shop${key}`;

/** Returns the item needed for an attack on the cross-server ladder. */
function ladderTicket(): number | undefined {
  return GainLossVO.f_parseOne(GameManager.cvo.f_getCrossPvpConst().f_getInfo(CrossPvpLabel.TICKET))?.$_baseId;
}

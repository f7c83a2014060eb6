import { ConditionVO } from '../../core/config/ConditionVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import type { Answer } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { holdings } from '../../framework/holdings';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { DressEvent } from '../../growth/costumes/DressEvent';
import { MoneyConst } from '../money/MoneyConst';
import { ItemCountType, ItemsConst, ItemsEvent } from './ItemsConst';
import type { ItemsModel } from './ItemsModel';
import { ItemsModelInfo } from './ItemsModelInfo';
import type { AddItemReturnCMD, DeleteItemReturnCMD, ItemStorageVolumeCMD, ItemsQueryCMD } from './messages';
import type { OwnedItem } from './records';
import { StorageBag } from './StorageBag';
import type { StorageBase } from './StorageBase';
import { StorageEquieMul } from './StorageEquieMul';
import { StorageHero } from './StorageHero';

const { $_BAG, $_EQUIE, $_MAOXIAN, $_HERO } = ItemsConst;

const stores = {
  [$_BAG]: StorageBag,
  [$_EQUIE]: StorageEquieMul,
  [$_MAOXIAN]: StorageBag,
  [$_HERO]: StorageHero,
};
export type StoreType = keyof typeof stores;
type Stores = { [K in StoreType]: InstanceType<(typeof stores)[K]> };

/**
 * The player's items in four stores, which change only through server messages. The server has no store for heroes and
 * hero fragments. It lists them among the items of the other stores.
 */
export abstract class HeldItems extends BaseModel_T {
  declare private $_storageDict: Partial<Stores>;
  /**
   * Used after a new login to find items that no longer exist. Contains, for each store, the ids of the items that the
   * client already knows and the server has not listed yet. Ids that remain when the list of the store has arrived are
   * deleted. If a list does not fit into one message, the server first sends the other items as changes.
   */
  declare private unlisted: Map<number, Set<number>>;
  /** How often items with a use limit have been used, as reported by the server. */
  declare private useCounts: Map<number, number>;

  override f_init(): void {
    this.$_storageDict = {};
    this.unlisted = new Map();
    this.useCounts = new Map();
  }

  // Stores

  f_getStore<K extends StoreType>(type: K): Stores[K] {
    const store = this.$_storageDict[type] ?? new stores[type](type, this as unknown as ItemsModel);
    Object.assign(this.$_storageDict, { [type]: store });
    return store as Stores[K];
  }
  f_getBagStore(): StorageBag {
    return this.f_getStore($_BAG);
  }
  f_getEqmStore(): StorageEquieMul {
    return this.f_getStore($_EQUIE);
  }
  f_getMaoXianStore(): StorageBag {
    return this.f_getStore($_MAOXIAN);
  }
  f_getHeroStore(): StorageHero {
    return this.f_getStore($_HERO);
  }
  f_getBagItem(id: number): ItemsModelInfo | undefined {
    return this.f_getBagStore().f_getItemById(id);
  }
  f_getHeroItem(id: number): ItemsModelInfo | undefined {
    return this.f_getHeroStore().f_getItemById(id);
  }

  // Item lists of the server

  /**
   * Prepares for the item lists that the server sends after each login. Items that are missing there were lost while
   * the client was disconnected.
   */
  override f_afterLogin(): void {
    // The other currencies are values of the role, which report their changes themselves.
    const { $_MONEY_ZHAOMU_SCORE, $_MONEY_FRIEND_XIN, $_MONEY_SPIRIT_SCORE } = MoneyConst;
    for (const money of [$_MONEY_ZHAOMU_SCORE, $_MONEY_FRIEND_XIN, $_MONEY_SPIRIT_SCORE]) {
      controls.$_money.f_addEvent(money, holdings.changed, holdings);
    }
    for (const store of Object.values(this.$_storageDict)) {
      this.unlisted.set(store.f_type, new Set(store.f_itemList.map((info) => info.id)));
    }
    for (const store of [$_BAG, $_EQUIE, $_MAOXIAN]) controls.$_items.f_itemsQuery(store);
  }
  /** Handles the server's list of all items in a store. */
  f_queryItemsList({ $_type, $_total, $_items }: Answer<ItemsQueryCMD>): void {
    const type = this.storeType($_type);
    if (!type) return;
    this.f_getStore(type).f_total = $_total;
    const groups = this.groupByStore(type, $_items);
    for (const [to, infos] of groups) this.f_updateToStore(to, infos, false, true);
    this.deleteUnlisted(type);
    // Heroes can be in any of the lists, so wait until all other stores have been listed.
    if ([...this.unlisted.keys()].every((left) => left === $_HERO)) this.deleteUnlisted($_HERO);
    models.f_getJingLing().f_checkRed();
  }
  private deleteUnlisted(type: StoreType): void {
    const lost = this.unlisted.get(type);
    this.unlisted.delete(type);
    if (lost?.size) this.delete(type, [...lost]);
  }
  f_updateItemsList({ $_isNotice, $_type, $_items }: Answer<AddItemReturnCMD>): void {
    const type = this.storeType($_type);
    for (const [to, infos] of type ? this.groupByStore(type, $_items) : []) {
      for (const info of infos) {
        const held = this.f_getBagItem(info.id);
        if (held && held.$_quantity < info.$_quantity) this.offerRedPacket(info);
      }
      this.f_updateToStore(to, infos, $_isNotice);
    }
  }
  f_addItemsList({ $_isNotice, $_type, $_items }: Answer<AddItemReturnCMD>): void {
    const type = this.storeType($_type);
    for (const [to, infos] of type ? this.groupByStore(type, $_items) : []) {
      for (const info of infos) this.handleNewItem(info);
      this.f_updateToStore(to, infos, $_isNotice, false, true);
      const costumes = infos.filter(({ cvo }) => cvo?.$_group === ItemsConst.$_GROUP_DRESS);
      if (costumes.length) models.f_getDress().raise(DressEvent.$_ITEM_ADD, costumes);
    }
  }
  private handleNewItem(info: ItemsModelInfo): void {
    const costumes = models.f_getDress();
    if (info.cvo?.$_group === ItemsConst.$_GROUP_DRESS && costumes) costumes.$_haveOpenView = false;
    if (info.f_isHeroGroup()) {
      models.f_getHeroHouse().$_isEnterView = false;
      models.f_hero.f_invalidGrowRed();
    }
    this.offerRedPacket(info);
  }
  private offerRedPacket(info: ItemsModelInfo): void {
    if (info.cvo?.$_group === ItemsConst.$_GROUP_RED_BAG && this.f_leftUseCnt(info.f_base_id) > 0) {
      open(ViewId.GAIN_ITEMS_TIP, info);
    }
  }
  f_deleteItemsList({ $_type, $_ids }: Answer<DeleteItemReturnCMD>): void {
    const type = this.storeType($_type);
    if (type) this.delete(type, $_ids);
  }
  f_setTotal({ $_type, $_total }: Answer<ItemStorageVolumeCMD>): void {
    const type = this.storeType($_type);
    if (type) this.f_getStore(type).f_total = $_total;
  }
  /** Deletes items from a store. Those that it does not contain are deleted from the store of heroes. */
  private delete(type: StoreType, ids: readonly number[]): void {
    const heroes = this.f_getHeroStore();
    const store: StorageBase = this.f_getStore(type);
    const left = ids.filter((id) => !store.f_delItem(id));
    const unknown = left.filter((id) => !heroes.f_delItem(id));
    if (left.length < ids.length) this.changed(type);
    if (unknown.length < left.length) this.changed($_HERO);
    if (unknown.length) log(LogType_T.$_WARNING, `没有可删除的道具, id=${unknown}`);
  }

  private storeType(type: number): StoreType | undefined {
    if (type in stores) return type as StoreType;
    log(LogType_T.$_ERROR, `错误的背包类型: ${type}`);
  }
  /** Groups the items of a message by the store they belong to. */
  private groupByStore(type: StoreType, items: readonly OwnedItem[]): Map<StoreType, ItemsModelInfo[]> {
    const groups = new Map<StoreType, ItemsModelInfo[]>();
    for (const item of items) {
      const info = this.f_readItemsModelInfo(type, item);
      if (!info.cvo) {
        log(LogType_T.$_ERROR, `错误的道具, id=${item.f_base_id}`);
        continue;
      }
      const to = this.f_getToStorageType(info);
      // An item that does not stack exists even if its quantity is 0.
      if (item.$_quantity < 1 && info.cvo.$_overlap > 1) {
        log(LogType_T.$_ERROR, `错误的道具数量, id=${item.f_base_id}, 数量:${item.$_quantity}`);
        if (this.f_getStore(to).f_delItem(item.id)) this.changed(to);
        continue;
      }
      const group = groups.get(to);
      if (group) group.push(info);
      else groups.set(to, [info]);
    }
    return groups;
  }
  f_readItemsModelInfo(type: StoreType, item: OwnedItem): ItemsModelInfo {
    const info = ItemsModelInfo.from(item);
    info.$_storagetype = type;
    info.$_storagetype = this.f_getToStorageType(info);
    return info;
  }
  /** Returns the store in which the client keeps the item. */
  f_getToStorageType(info: ItemsModelInfo): StoreType {
    return info.f_isHeroGroup() || info.f_isHeroClipGroup() ? $_HERO : (info.$_storagetype as StoreType);
  }
  f_updateToStore(
    type: StoreType,
    infos: readonly ItemsModelInfo[],
    isNotice = false,
    isQuery = false,
    newTips = false,
  ): void {
    for (const info of infos) this.unlisted.get(type)?.delete(info.id);
    this.f_getStore(type).f_addItemList(infos, isNotice, newTips);
    if (type !== $_HERO || !isQuery) this.changed(type);
  }
  private changed(type: StoreType): void {
    const { $_EQUIP_UPDATE_EVENT, $_HERO_UPDATE_EVENT, $_ITEM_UPDATE_EVENT } = ItemsEvent;
    this.raise(
      type === $_EQUIE ? $_EQUIP_UPDATE_EVENT : type === $_HERO ? $_HERO_UPDATE_EVENT : $_ITEM_UPDATE_EVENT,
      type,
    );
    holdings.changed();
  }

  // Counts

  /** Returns how many the player has of an item, currency or score. `counted` is a combination of `ItemCountType`. */
  f_getCountByBase(item: number, type: StoreType = $_BAG, counted: number = ItemCountType.$_DEFAULT): number {
    const money = GameManager.cvo.f_getMoneyIcon().f_getByItem(item);
    if (money && !money.f_isInBag) return controls.$_money.f_getCount(money.$_moneyType);
    const score = scoreOf(item);
    if (score !== undefined) return score;
    const { $_GROUP_HERO, $_GROUP_HERO_CLIP } = ItemsConst;
    const group = GameManager.cvo.f_getItem().f_getCvo(item)?.$_group;
    const isHero = type === $_BAG && (group === $_GROUP_HERO || group === $_GROUP_HERO_CLIP);
    return this.f_getStore(isHero ? $_HERO : type).f_getCountByBase(item, counted);
  }
  /**
   * Returns how many the player owns. Unlike the count for costs, it includes heroes who are in the line-up or have
   * been upgraded.
   */
  f_getOwnedCount(item: number): number {
    const isHero = GameManager.cvo.f_getItem().f_getCvo(item)?.$_group === ItemsConst.$_GROUP_HERO;
    return isHero ? this.f_getHeroStore().f_getInfoListByBase(item, true).length : this.f_getCountByBase(item);
  }
  /** Returns the amount that is available for costs. */
  f_getSelfCount(item: number, counted: number = ItemCountType.$_DEF_EXCLUDE): number {
    return this.f_getCountByBase(item, $_BAG, counted);
  }

  f_getUseCount(item: number): number {
    return this.useCounts.get(item) ?? 0;
  }
  f_setUseCount(item: number, count: number): void {
    this.useCounts.set(item, count);
  }
  f_resetUseCount(): void {
    this.useCounts.clear();
  }
  /** Returns how often the item can still be used. Infinity if it has no limit. */
  f_leftUseCnt(item: number): number {
    const limit = GameManager.cvo.f_getItem().f_getCvo(item)?.f_useCnt;
    return limit ? Math.max(0, limit - this.f_getUseCount(item)) : Number.POSITIVE_INFINITY;
  }
  /** Returns whether the item can be used now. With `show`, the player is told why not. */
  f_checkUse(info: ItemsModelInfo, show = false): boolean {
    const { cvo } = info;
    if (!cvo) return false;
    const refusal = this.f_leftUseCnt(cvo.id) < 1 ? 'itemUsedUpToday' : cvo.f_isHad ? 'itemPrivilegeHeld' : '';
    if (refusal && show) FloatMsg.f_show(word(refusal));
    return !refusal && ConditionVO.f_isAllSatisfy(cvo.f_condVos, undefined, show);
  }
}

function log(level: LogType_T, line: string): void {
  Manager_T.$_log.f_trace(level, line);
}

/**
 * Costs refer to the scores of two guild activities by item id. Returns the player's score, or undefined for all other
 * items. The tables of these activities contain the item ids.
 */
function scoreOf(item: number): number | undefined {
  const { cvo } = GameManager;
  if (cvo.f_getGboss().f_getLabel(20)?.f_getNumber() === item) {
    return models.f_getGboss().$_roleScore;
  }
  if (cvo.f_getGward().f_labelObj.f_get(12)?.f_getNumber() === item) {
    return models.f_getGward().$_curScore;
  }
}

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
import { GbossLabel } from '../../guild/boss/GbossConst';
import { GwardLabel } from '../../guild/guard/GwardConst';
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
 * The player's items in four stores, which change only through server messages. The store for heroes and their
 * fragments exists only in the client: the server lists them among the items of the other stores.
 */
export abstract class HeldItems extends BaseModel_T {
  declare private $_storageDict: Partial<Stores>;
  /**
   * After a login, the ids of known items that the server has not sent yet, by store. When the answer to
   * `ItemsQueryCMD` has arrived, the client deletes the items that are still listed here, because the player no longer
   * has them.
   *
   * Items that do not fit into this answer are sent before it, in `UpdateItemReturnCMD`.
   */
  declare private unlisted: Map<number, Set<number>>;
  /** By item id, how often the player has used an item with a daily limit today. Sent by the server. */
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

  /** Requests the item lists, and remembers the known items to find those that are missing in the lists. */
  override f_afterLogin(): void {
    // `RoleInfo` does not contain these currencies, so report their changes to `holdings` here.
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
    for (const [store, infos] of groups) this.f_updateToStore(store, infos, false, true);
    this.deleteUnlisted(type);
    // Heroes can be in any list, so delete missing heroes only after the lists of all other stores have arrived.
    if ([...this.unlisted.keys()].every((store) => store === $_HERO)) this.deleteUnlisted($_HERO);
    models.f_getJingLing().f_checkRed();
  }
  private deleteUnlisted(type: StoreType): void {
    const ids = this.unlisted.get(type);
    this.unlisted.delete(type);
    if (ids?.size) this.delete(type, [...ids]);
  }
  f_updateItemsList({ $_isNotice, $_type, $_items }: Answer<AddItemReturnCMD>): void {
    const type = this.storeType($_type);
    for (const [store, infos] of type ? this.groupByStore(type, $_items) : []) {
      for (const info of infos) {
        const owned = this.f_getBagItem(info.id);
        if (owned && owned.$_quantity < info.$_quantity) this.offerRedPacket(info);
      }
      this.f_updateToStore(store, infos, $_isNotice);
    }
  }
  f_addItemsList({ $_isNotice, $_type, $_items }: Answer<AddItemReturnCMD>): void {
    const type = this.storeType($_type);
    for (const [store, infos] of type ? this.groupByStore(type, $_items) : []) {
      for (const info of infos) this.handleNewItem(info);
      this.f_updateToStore(store, infos, $_isNotice, false, true);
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
  /** Opens the window in which the player can use a red packet that he has just received. */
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
  /** Deletes items from the given store. Items that are not there are deleted from the store for heroes. */
  private delete(type: StoreType, ids: readonly number[]): void {
    const heroes = this.f_getHeroStore();
    const store: StorageBase = this.f_getStore(type);
    const others = ids.filter((id) => !store.f_delItem(id));
    const unknown = others.filter((id) => !heroes.f_delItem(id));
    if (others.length < ids.length) this.changed(type);
    if (unknown.length < others.length) this.changed($_HERO);
    if (unknown.length) log(LogType_T.$_WARNING, `没有可删除的道具, id=${unknown}`);
  }

  /** Returns the type of a store that the client knows. Logs an error for other numbers. */
  private storeType(type: number): StoreType | undefined {
    if (type in stores) return type as StoreType;
    log(LogType_T.$_ERROR, `错误的背包类型: ${type}`);
  }
  /** Groups the items of a message by the store in which the client keeps them. Skips invalid items. */
  private groupByStore(type: StoreType, items: readonly OwnedItem[]): Map<StoreType, ItemsModelInfo[]> {
    const groups = new Map<StoreType, ItemsModelInfo[]>();
    for (const item of items) {
      const info = this.f_readItemsModelInfo(type, item);
      if (!info.cvo) {
        log(LogType_T.$_ERROR, `错误的道具, id=${item.f_base_id}`);
        continue;
      }
      const store = this.f_getToStorageType(info);
      // Only stacks must have a quantity. An item that does not stack exists even if its quantity is 0.
      if (item.$_quantity < 1 && info.cvo.$_overlap > 1) {
        log(LogType_T.$_ERROR, `错误的道具数量, id=${item.f_base_id}, 数量:${item.$_quantity}`);
        if (this.f_getStore(store).f_delItem(item.id)) this.changed(store);
        continue;
      }
      const group = groups.get(store);
      if (group) group.push(info);
      else groups.set(store, [info]);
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
  /**
   * Adds or updates items in a store, and raises the event of the store. With `isNotice`, short texts show the player
   * the names of the new items; with `newTips`, windows show him new titles and pets. `isQuery` is true for items
   * from an answer to `ItemsQueryCMD`. Heroes from such an answer raise no event.
   */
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
    if (type === $_EQUIE) this.raise(ItemsEvent.$_EQUIP_UPDATE_EVENT, type);
    else if (type === $_HERO) this.raise(ItemsEvent.$_HERO_UPDATE_EVENT, type);
    else this.raise(ItemsEvent.$_ITEM_UPDATE_EVENT, type);
    holdings.changed();
  }

  // Counts

  /**
   * Returns how many the player has of an item, currency or score. `heroFlags` is a combination of `ItemCountType` and
   * only matters for heroes.
   */
  f_getCountByBase(item: number, type: StoreType = $_BAG, heroFlags: number = ItemCountType.$_DEFAULT): number {
    const money = GameManager.cvo.f_getMoneyIcon().f_getByItem(item);
    if (money && !money.f_isInBag) return controls.$_money.f_getCount(money.$_moneyType);
    const score = scoreOf(item);
    if (score !== undefined) return score;
    const { $_GROUP_HERO, $_GROUP_HERO_CLIP } = ItemsConst;
    const group = GameManager.cvo.f_getItem().f_getCvo(item)?.$_group;
    const isHero = type === $_BAG && (group === $_GROUP_HERO || group === $_GROUP_HERO_CLIP);
    return this.f_getStore(isHero ? $_HERO : type).f_getCountByBase(item, heroFlags);
  }
  /** Returns how many the player can spend. */
  f_getSelfCount(item: number, heroFlags: number = ItemCountType.$_DEF_EXCLUDE): number {
    return this.f_getCountByBase(item, $_BAG, heroFlags);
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
  /** Returns how often the player can still use the item today, Infinity if it has no limit. */
  f_leftUseCnt(item: number): number {
    const limit = GameManager.cvo.f_getItem().f_getCvo(item)?.f_useCnt;
    return limit ? Math.max(0, limit - this.f_getUseCount(item)) : Number.POSITIVE_INFINITY;
  }
  /** Returns whether the player can use the item now. If `show` is true, he is told why not. */
  f_checkUse(info: ItemsModelInfo, show = false): boolean {
    const { cvo } = info;
    if (!cvo) return false;
    const isUsedUp = this.f_leftUseCnt(cvo.id) < 1;
    if (isUsedUp || cvo.f_isHad) {
      if (show) FloatMsg.f_show(word(isUsedUp ? 'itemUsedUpToday' : 'itemPrivilegeHeld'));
      return false;
    }
    return ConditionVO.f_isAllSatisfy(cvo.f_condVos, undefined, show);
  }
}

function log(level: LogType_T, line: string): void {
  Manager_T.$_log.f_trace(level, line);
}

/**
 * The scores of the guild boss and the guild guard have item ids, so that costs can contain them. Returns the player's
 * score if `item` is such an id, otherwise undefined.
 */
function scoreOf(item: number): number | undefined {
  const { cvo } = GameManager;
  if (cvo.f_getGboss().f_getLabel(GbossLabel.SCORE)?.f_getNumber() === item) {
    return models.f_getGboss().$_roleScore;
  }
  if (cvo.f_getGward().f_labelObj.f_get(GwardLabel.SCORE)?.f_getNumber() === item) {
    return models.f_getGward().$_curScore;
  }
}

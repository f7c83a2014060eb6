import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ItemCountType } from './ItemsConst';
import type { ItemsModel } from './ItemsModel';
import type { ItemsModelInfo } from './ItemsModelInfo';

type SortKey = {
  [K in keyof ItemsModelInfo]: ItemsModelInfo[K] extends number ? K : never;
}[keyof ItemsModelInfo];

/**
 * Sorts the list in place by the first key, then by the second, and so on. A "-" before a key means descending order.
 * Keys such as `f_sortStar` are negative numbers, so ascending order puts the best items first.
 */
function sortBy(list: ItemsModelInfo[], ...keys: readonly (SortKey | `-${SortKey}`)[]): ItemsModelInfo[] {
  // Some keys are expensive to calculate, so calculate each of them at most once per item.
  const names = keys.map((key) => key.replace('-', '') as SortKey);
  const signs = keys.map((key) => (key.startsWith('-') ? -1 : 1));
  const entries = list.map((info) => ({ info, values: [signs[0] * info[names[0]]] }));
  type Entry = (typeof entries)[number];
  const value = ({ info, values }: Entry, i: number) => {
    values[i] ??= signs[i] * info[names[i]];
    return values[i];
  };
  entries.sort((a, b) => {
    for (let i = 0; i < keys.length; i++) {
      const difference = value(a, i) - value(b, i);
      if (difference) return difference;
    }
    return 0;
  });
  for (const [i, { info }] of entries.entries()) list[i] = info;
  return list;
}

/**
 * One store of the player's items. Each object in it has its own object id (`id`), but several can have the same item
 * id (`f_base_id`).
 */
export class StorageBase {
  /** Capacity of the store. */
  f_total = 150;

  /** All objects by object id. */
  protected readonly $_itemDict = new Map<number, ItemsModelInfo>();
  /** The objects by item id, in order of arrival. */
  protected readonly $_baseListDic = new Map<number, Set<ItemsModelInfo>>();
  /** Sums of the quantities by item id. */
  private readonly counts = new Map<number, number>();
  private $_itemList: readonly ItemsModelInfo[] | null = null;
  private sortedList: readonly ItemsModelInfo[] | null = null;
  /** Incremented whenever the store changes. */
  protected version = 0;

  constructor(
    readonly f_type: number,
    protected readonly model: ItemsModel,
  ) {}

  get f_count(): number {
    return this.$_itemDict.size;
  }
  /** All objects in order of arrival. */
  get f_itemList(): readonly ItemsModelInfo[] {
    this.$_itemList ??= [...this.$_itemDict.values()];
    return this.$_itemList;
  }
  f_getSortItemList(): readonly ItemsModelInfo[] {
    this.sortedList ??= StorageBase.f_sortItems([...this.f_itemList]);
    return this.sortedList;
  }
  f_getItemById(id: number): ItemsModelInfo | undefined {
    return this.$_itemDict.get(id);
  }
  /**
   * Returns how many of an item the store contains. `_heroFlags` is a combination of `ItemCountType` and only matters
   * for heroes.
   */
  f_getCountByBase(item: number, _heroFlags: number = ItemCountType.$_DEFAULT): number {
    return this.counts.get(item) ?? 0;
  }
  /** Appends the objects with these ids to the list, and updates their `$_isCanHecheng`. */
  protected addTo(list: ItemsModelInfo[], ids: readonly number[]): ItemsModelInfo[] {
    for (const id of ids) {
      const info = this.$_itemDict.get(id);
      info?.f_updateCanHechang();
      if (info) list.push(info);
    }
    return list;
  }
  /** Returns the ids of all objects with this item id. */
  protected idsOf(item: number): number[] {
    return Array.from(this.$_baseListDic.get(item) ?? [], (info) => info.id);
  }

  /**
   * Adds new objects and updates existing ones, from the last to the first. With `notice`, a message tells the player
   * about each received item; with `newTips`, windows show him new titles and pets.
   */
  f_addItemList(list: readonly ItemsModelInfo[], notice = false, newTips = false): void {
    for (const info of list.toReversed()) this.f_addItem(info, notice, newTips);
  }
  f_addItem(info: ItemsModelInfo, notice = false, newTips = false): void {
    const owned = this.$_itemDict.get(info.id);
    const before = owned?.$_quantity ?? 0;
    if (owned) this.update(owned, info);
    else {
      this.$_itemDict.set(info.id, info);
      this.index(info, 1);
      this.f__addItem(info, newTips);
    }
    if (notice && info.$_quantity > before) this.f_noticeAdd(info, info.$_quantity - before);
  }
  /** Copies the values of `info` to the object that the store already contains. */
  private update(owned: ItemsModelInfo, info: ItemsModelInfo): void {
    const { pos: before } = owned;
    const { pos, f_base_id, $_quantity, f_infoDict, $_time } = info;
    const hasNewItemId = owned.f_base_id !== f_base_id;
    if (hasNewItemId) this.index(owned, -1);
    else this.count(f_base_id, $_quantity - owned.$_quantity);
    Object.assign(owned, { pos, f_base_id, $_quantity, f_infoDict, $_time });
    if (hasNewItemId) this.index(owned, 1);
    this.sortedList = null;
    this.version++;
    this.f_updateItem(owned, before);
  }
  /** Returns false if the store does not contain the object. */
  f_delItem(id: number): boolean {
    const info = this.$_itemDict.get(id);
    if (!info) return false;
    this.$_itemDict.delete(id);
    this.index(info, -1);
    this.f__delItem(info);
    return true;
  }
  f_delItemList(ids: readonly number[]): void {
    for (const id of ids) this.f_delItem(id);
  }

  private count(item: number, change: number): void {
    this.counts.set(item, (this.counts.get(item) ?? 0) + change);
  }
  /** Updates counts and lists after an object was added (`sign` is 1) or removed (-1). */
  protected index(info: ItemsModelInfo, sign: 1 | -1, item = info.f_base_id): void {
    this.count(item, sign * info.$_quantity);
    const objects = this.$_baseListDic.get(item) ?? new Set();
    if (sign > 0) this.$_baseListDic.set(item, objects.add(info));
    else if (objects.delete(info) && !objects.size) this.$_baseListDic.delete(item);
    this.$_itemList = null;
    this.sortedList = null;
    this.version++;
  }

  // Subclasses override these methods, which are called after an object was added, deleted or updated.

  protected f__addItem(_info: ItemsModelInfo, _newTips: boolean): void {}
  protected f__delItem(_info: ItemsModelInfo): void {}
  protected f_updateItem(_info: ItemsModelInfo, _posBefore: number): void {}

  /** Tells the player about a received item. */
  f_noticeAdd(info: ItemsModelInfo, count: number): void {
    const { cvo } = info;
    if (cvo) FloatMsg.f_show(word('itemIV1') + HtmlUtil_T.f_addColorTag(`${cvo.f_name} x ${count}`, cvo.f_color));
  }

  // Sort orders of all item lists

  static f_sortItems(list: ItemsModelInfo[]): ItemsModelInfo[] {
    return sortBy(list, 'f_sortPos', 'f_sortStar', 'f_sortQua', 'f_sortType', 'f_sort');
  }
  static f_sortHeros(list: ItemsModelInfo[]): ItemsModelInfo[] {
    return sortBy(
      list,
      'f_sortPos',
      'f_sortClipType',
      'f_sortStar',
      'f_sortQua',
      'f_sortFight',
      'f_sortType',
      'f_sort',
    );
  }
  static f_sortEqmItems(list: ItemsModelInfo[]): ItemsModelInfo[] {
    return sortBy(list, 'f_sortPos', 'f_sortQua', 'f_sortStar', 'f_sortType', 'f_sort');
  }
  static f_sortWareItems(list: ItemsModelInfo[]): ItemsModelInfo[] {
    return StorageBase.f_sortEqmItems(list);
  }
  /** Sorts equipment from which the player chooses, best first. */
  static f_sortUpItems(list: ItemsModelInfo[]): ItemsModelInfo[] {
    for (const info of list) info.f_updateSortBaseScore();
    return sortBy(list, 'f_sortBaseFcScore', 'f_sortQua', 'f_sortStar', 'f_sortFight', 'f_sortType', 'f_sort');
  }
  /** Sorts heroes from which the player chooses, best first. */
  static f_sortUpHeroItems(list: ItemsModelInfo[]): ItemsModelInfo[] {
    return sortBy(list, 'f_sortStar', 'f_sortQua', 'f_sortCamp', 'f_sortFight', 'f_sortType', 'f_sort');
  }
  /** Sorts items that can be spent, lowest quality first. */
  static f_sortHuishouItems(list: ItemsModelInfo[]): ItemsModelInfo[] {
    for (const info of list) info.f_updateSortBaseScore();
    return sortBy(
      list,
      '-f_sortQua',
      '-f_sortCamp',
      '-f_quality',
      '-f_sortBaseFcScore',
      'f_sortFight',
      'f_sortType',
      'f_sort',
    );
  }
}

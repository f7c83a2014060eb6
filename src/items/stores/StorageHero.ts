import { GameManager } from '../../core/GameManager';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';
import { ItemCountType, ItemsConst } from './ItemsConst';
import { ItemsModelInfo } from './ItemsModelInfo';
import { StorageBase } from './StorageBase';

// Positions of fighting heroes and assistants
const FIGHTERS = { first: 1, count: 5 };
const ASSISTANTS = { first: 11, count: 8 };

/** Heroes and their fragments. */
export class StorageHero extends StorageBase {
  // Object ids in order of arrival
  readonly f_heroIdList: number[] = [];
  readonly f_heroClipIdList: number[] = [];
  /** Card id of the main role, 0 until it is in the line-up. */
  $_mainBase = 0;
  /** Object ids of the assistants and the heroes in the line-up, by position. */
  private readonly $_posHeroIdDic = new Map<number, number>();
  /** Placeholders for empty positions. The key is the place (1-based) in the list of fighters or of assistants. */
  private readonly $_defBattleDic = new Map<number, ItemsModelInfo>();

  // Adding and removing

  protected override f__addItem(info: ItemsModelInfo): void {
    if (info.f_isHeroGroup()) this.f_heroIdList.push(info.id);
    else if (info.f_isHeroClipGroup()) this.f_heroClipIdList.push(info.id);
    this.addToPosition(info);
    this.model.f_onHeroChange(info);
  }
  protected override f__delItem(info: ItemsModelInfo): void {
    ArrayUtil_T.f_deleteObject(info.f_isHeroGroup() ? this.f_heroIdList : this.f_heroClipIdList, info.id);
    this.removeFromPosition(info, info.pos);
    this.model.f_onHeroChange(info);
  }
  protected override f_updateItem(info: ItemsModelInfo, before: number): void {
    this.removeFromPosition(info, before);
    this.addToPosition(info);
    this.model.f_onHeroChange(info, before);
  }
  private addToPosition(info: ItemsModelInfo): void {
    if (!(info.pos > 0)) return;
    this.$_posHeroIdDic.set(info.pos, info.id);
    const card = info.f_heroCVO;
    if (!this.$_mainBase && info.isInBattle && card?.f_isMainRole) this.$_mainBase = card.id;
  }
  /** Removes the hero from a position, unless another hero has already taken it. */
  private removeFromPosition(info: ItemsModelInfo, position: number): void {
    if (this.$_posHeroIdDic.get(position) === info.id) this.$_posHeroIdDic.delete(position);
  }
  /** Call after the client has changed the item id of a hero. `before` is the previous item id. */
  f_afterChangeBaseId(info: ItemsModelInfo, before: number): void {
    if (!this.$_baseListDic.get(before)?.has(info)) return;
    this.index(info, -1, before);
    this.index(info, 1);
  }

  // Queries

  f_getItemByPos(position: number): ItemsModelInfo | undefined {
    return this.$_itemDict.get(this.$_posHeroIdDic.get(position) ?? 0);
  }
  f_getMainRole(): ItemsModelInfo | undefined {
    return this.f_getItemByPos(1);
  }
  f_getItemByBaseId(item: number): number[] {
    return this.idsOf(item);
  }
  f_getInfoListByBase(item: number, withLineUp = false): ItemsModelInfo[] {
    return [...(this.$_baseListDic.get(item) ?? [])].filter((info) => withLineUp || !(info.pos > 0));
  }

  /** Adds heroes (`which` is 1), fragments (2) or both (0) to the list, sorts it and returns it. */
  f_getAllList(list: ItemsModelInfo[] = [], which = 0): ItemsModelInfo[] {
    if (which !== 2) this.addTo(list, this.f_heroIdList);
    if (which !== 1) this.addTo(list, this.f_heroClipIdList);
    return StorageBase.f_sortHeros(list);
  }
  /**
   * Adds the heroes to the list, sorts it and returns it. If `skipLineUp` is true, leaves out the assistants and the
   * heroes in the line-up.
   */
  f_getBagList(list: ItemsModelInfo[] = [], skipLineUp = true): ItemsModelInfo[] {
    const heroes = this.addTo([], this.f_heroIdList);
    list.push(...heroes.filter((hero) => !(skipLineUp && hero.pos > 0)));
    return StorageBase.f_sortHeros(list);
  }
  f_getClipList(list: ItemsModelInfo[] = []): ItemsModelInfo[] {
    return this.f_getAllList(list, 2);
  }
  /** Returns the assistants and all heroes in the line-up. */
  f_getCombatList(list: ItemsModelInfo[] = []): ItemsModelInfo[] {
    for (const id of this.$_posHeroIdDic.values()) list.push(this.$_itemDict.get(id) as ItemsModelInfo);
    return StorageBase.f_sortHeros(list);
  }
  /**
   * Returns the heroes in the line-up, by position. An empty position is undefined, or a placeholder if `keepPlaces`
   * is true.
   */
  f_getBattleList(keepPlaces: true, list?: ItemsModelInfo[]): ItemsModelInfo[];
  f_getBattleList(keepPlaces?: boolean, list?: (ItemsModelInfo | undefined)[]): (ItemsModelInfo | undefined)[];
  f_getBattleList(keepPlaces = false, list: (ItemsModelInfo | undefined)[] = []) {
    return this.addPositions(FIGHTERS, keepPlaces, list);
  }
  /** Like `f_getBattleList`, but returns the assistants. */
  f_getAssistList(keepPlaces: true, list?: ItemsModelInfo[]): ItemsModelInfo[];
  f_getAssistList(keepPlaces?: boolean, list?: (ItemsModelInfo | undefined)[]): (ItemsModelInfo | undefined)[];
  f_getAssistList(keepPlaces = false, list: (ItemsModelInfo | undefined)[] = []) {
    return this.addPositions(ASSISTANTS, keepPlaces, list);
  }
  private addPositions({ first, count }: typeof FIGHTERS, keepPlaces: boolean, list: (ItemsModelInfo | undefined)[]) {
    for (let i = 0; i < count; i++) {
      list.push(this.f_getItemByPos(first + i) ?? (keepPlaces ? this.placeholder(i + 1) : undefined));
    }
    return list;
  }
  private placeholder(id: number): ItemsModelInfo {
    let placeholder = this.$_defBattleDic.get(id);
    if (!placeholder) {
      placeholder = ItemsModelInfo.from({ id });
      this.$_defBattleDic.set(id, placeholder);
    }
    return placeholder;
  }

  /** Returns the position of the assistant or line-up hero with this item id, 0 if there is none. */
  f_getHeroPos(item: number): number {
    for (const info of this.$_baseListDic.get(item) ?? []) if (info.pos > 0) return info.pos;
    return 0;
  }
  f_isBattle(item: number): boolean {
    return ItemsModelInfo.f_isBattle(this.f_getHeroPos(item));
  }
  f_isBattleOrAssist(item: number): boolean {
    return this.f_getHeroPos(item) > 0;
  }
  f_isBattleOrAssist2(card: number): boolean {
    return this.f_isBattleOrAssist(GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_HERO, 0, card));
  }
  /** Returns true if at least one hero is neither in the line-up nor an assistant. */
  f_hasPosHero(): boolean {
    return this.f_heroIdList.length > this.$_posHeroIdDic.size;
  }

  override f_getCountByBase(item: number, heroFlags: number = ItemCountType.$_DEFAULT): number {
    const { $_INCLUDE_GROWN, $_EXCLUDE_HELP, $_EXCLUDE_CANOT_LOSS } = ItemCountType;
    let sum = 0;
    for (const info of this.$_baseListDic.get(item) ?? []) {
      if (info.f_isHeroGroup()) {
        if (info.pos > 0) continue;
        if (!(heroFlags & $_INCLUDE_GROWN) && info.f_isUpGrown) continue;
        if (heroFlags & $_EXCLUDE_HELP && info.f_isHelp()) continue;
        if (heroFlags & $_EXCLUDE_CANOT_LOSS && !info.f_isCanLoss(!!(heroFlags & $_EXCLUDE_HELP))) continue;
      }
      sum += info.$_quantity;
    }
    return sum;
  }

  /**
   * Returns how many heroes with this item id and number of stars the player can spend. If `item` is 0, heroes of all
   * cards count. Leaves out the heroes in `selected`, and the first `reservedCount` heroes with the item id `reserved`.
   */
  f_getStarCount(
    item: number,
    star: number,
    reserved = 0,
    reservedCount = 0,
    selected: readonly ItemsModelInfo[] = [],
    excludeHelp = true,
  ): number {
    let left = reservedCount;
    let sum = 0;
    for (const id of this.f_heroIdList) {
      const hero = this.$_itemDict.get(id);
      if (!hero?.f_isCanLoss(excludeHelp) || hero.f_isIncludeInList(selected)) continue;
      if (hero.f_base_id === reserved && left > 0) left--;
      else if ((!item || hero.f_base_id === item) && hero.f_getStar() === star) sum++;
    }
    return sum;
  }
  /** Returns the number of heroes by their number of stars. */
  f_getStarCnt(withLineUp = false): Map<number, number> {
    const counts = new Map<number, number>();
    for (const id of this.f_heroIdList) {
      const hero = this.$_itemDict.get(id);
      if (!hero || (hero.pos > 0 && !withLineUp)) continue;
      counts.set(hero.f_getStar(), (counts.get(hero.f_getStar()) ?? 0) + 1);
    }
    return counts;
  }
}

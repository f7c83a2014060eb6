import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { word } from '../../framework/LangManager_T';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';
import { PetDressEvent } from '../../growth/pets/PetDressConst';
import { ItemsConst } from './ItemsConst';
import type { ItemsModelInfo } from './ItemsModelInfo';
import { StorageBase } from './StorageBase';

/** The bag, and the bag used in adventures. */
export class StorageBag extends StorageBase {
  // One list for each kind of item. The lists contain the object ids (`ItemsModelInfo.id`) in order of arrival.
  readonly f_equipIdList: number[] = [];
  readonly f_equipClipIdList: number[] = [];
  readonly f_jinglingEqmIdList: number[] = [];
  readonly f_maoXianIdList: number[] = [];
  readonly f_santaStone: number[] = [];
  readonly f_santaSkill: number[] = [];
  private readonly $_otherIdList: number[] = [];
  /** The sorted result of `f_getOtherList`, and the version of the store for which it was made. */
  private otherItems: { version: number; list: readonly ItemsModelInfo[] } = { version: -1, list: [] };
  private readonly $_baowuSkillPosList: number[] = [];

  private readonly titles = new UnlockCounts();
  private readonly pets = new UnlockCounts();
  private readonly $_baowuSkillIdMap = new Map<number, number>();

  /** Returns the list that stores the object ids of this kind of item. */
  private idListOf(info: ItemsModelInfo): number[] {
    switch (info.cvo?.$_group) {
      case ItemsConst.$_GROUP_EQUIP:
        return this.f_equipIdList;
      case ItemsConst.$_GROUP_EQM_CLIP:
        return this.f_equipClipIdList;
      case ItemsConst.$_GROUP_JINGLING_EQUIP:
        return this.f_jinglingEqmIdList;
      case ItemsConst.$_GROUP_MAOXIAN:
        return this.f_maoXianIdList;
      case ItemsConst.$_GROUP_SANTA_STONE:
        return this.f_santaStone;
      case ItemsConst.$_GROUP_SANTA_SKILL:
        return this.f_santaSkill;
      default:
        return this.$_otherIdList;
    }
  }

  // Adding and removing

  protected override f__addItem(info: ItemsModelInfo, newTips: boolean): void {
    this.idListOf(info).push(info.id);
    const { f_titleId = 0, f_petDressId = 0, f_baowuSkillId = 0 } = info.cvo ?? {};
    switch (info.cvo?.$_group) {
      case ItemsConst.$_GROUP_TITLE: {
        const model = models.f_getTitleModel();
        if (this.titles.add(info.f_base_id, f_titleId)) model.f_checkBagRed();
        if (newTips && !model.$_newGetTitleId) {
          parts.get('TitleConst').f_showNewTitleTips(word('titleIV1', info.f_colorName), f_titleId);
        }
        break;
      }
      case ItemsConst.$_GROUP_PET_DRESS: {
        const model = models.f_getPetDress();
        if (this.pets.add(info.f_base_id, f_petDressId)) model.f_checkRed();
        if (newTips && !model.$_newGetPetId) {
          controls.$_petDress.f_showNewPetTips(word('petDressIV13', info.f_colorName), f_petDressId);
        }
        break;
      }
      case ItemsConst.$_GROUP_BAOWU_SKILL:
        changeCount(this.$_baowuSkillIdMap, f_baowuSkillId, 1);
        this.$_baowuSkillPosList.push(info.id);
        if (newTips) models.eqm.f_checkBaowuSkillRed();
    }
    this.model.f_afterItemBagAdd(info);
  }

  protected override f__delItem(info: ItemsModelInfo): void {
    ArrayUtil_T.f_deleteObject(this.idListOf(info), info.id);
    const { f_titleId = 0, f_petDressId = 0, f_baowuSkillId = 0 } = info.cvo ?? {};
    switch (info.cvo?.$_group) {
      case ItemsConst.$_GROUP_TITLE:
        if (this.titles.remove(info.f_base_id, f_titleId)) models.f_getTitleModel().f_checkBagRed();
        break;
      case ItemsConst.$_GROUP_PET_DRESS: {
        const model = models.f_getPetDress();
        if (this.pets.remove(info.f_base_id, f_petDressId)) model.f_checkRed();
        model.raise(PetDressEvent.$_PET_USED);
        break;
      }
      case ItemsConst.$_GROUP_BAOWU_SKILL:
        changeCount(this.$_baowuSkillIdMap, f_baowuSkillId, -1);
        ArrayUtil_T.f_deleteObject(this.$_baowuSkillPosList, info.id);
        models.eqm.f_checkBaowuSkillRed();
    }
    this.model.f_afterItemBagDel(info);
  }

  protected override f_updateItem(info: ItemsModelInfo): void {
    if (info.f_isBaowu()) models.eqm.f_checkBaowuSkillRed();
    this.model.f_afterItemBagUpd(info);
  }

  // Queries

  /** Returns the item ids of everything in the bag, each once. */
  f_getBaseIds(): number[] {
    return [...this.$_baseListDic.keys()];
  }
  f_getItemByBase(item: number): ItemsModelInfo | undefined {
    return this.$_baseListDic.get(item)?.values().next().value;
  }
  f_getInfoListByBaseId(item: number): number[] {
    return this.idsOf(item);
  }

  f_getEquipList(list: ItemsModelInfo[] = []): ItemsModelInfo[] {
    return StorageBase.f_sortEqmItems(this.addTo(list, this.f_equipIdList));
  }
  f_getEquipClipList(list: ItemsModelInfo[] = []): ItemsModelInfo[] {
    return StorageBase.f_sortEqmItems(this.addTo(list, this.f_equipClipIdList));
  }
  f_getJinglingEqmList(list: ItemsModelInfo[] = []): ItemsModelInfo[] {
    return StorageBase.f_sortEqmItems(this.addTo(list, this.f_jinglingEqmIdList));
  }
  f_getEquipBagList(list: ItemsModelInfo[] = []): ItemsModelInfo[] {
    const ids = [...this.f_equipIdList, ...this.f_equipClipIdList, ...this.f_jinglingEqmIdList];
    return StorageBase.f_sortEqmItems(this.addTo(list, ids));
  }
  f_getOtherList(list: ItemsModelInfo[] = []): ItemsModelInfo[] {
    if (list.length) return StorageBase.f_sortItems(this.addTo(list, this.$_otherIdList));
    // Keep the sorted list, because sorting thousands of stacks takes long and the player opens the bag more often than
    // it changes.
    if (this.otherItems.version !== this.version) {
      this.otherItems = { version: this.version, list: StorageBase.f_sortItems(this.addTo([], this.$_otherIdList)) };
    }
    return [...this.otherItems.list];
  }
  f_getMaoXianList(list: ItemsModelInfo[] = []): ItemsModelInfo[] {
    return StorageBase.f_sortItems(this.addTo(list, this.f_maoXianIdList));
  }

  /** Returns the number of items that unlock titles, by item id. */
  f_getTitleItemMap(): ReadonlyMap<number, number> {
    return this.titles.items;
  }
  /** Like `f_getTitleItemMap`, but grouped by title id. */
  f_getTitleIdMap(): ReadonlyMap<number, ReadonlyMap<number, number>> {
    return this.titles.byUnlocked;
  }
  /** Returns the number of items that unlock pets, by item id. */
  f_getPetItemMap(): ReadonlyMap<number, number> {
    return this.pets.items;
  }
  /** Like `f_getPetItemMap`, but grouped by pet id. */
  f_getPetIdMap(): ReadonlyMap<number, ReadonlyMap<number, number>> {
    return this.pets.byUnlocked;
  }
  /** Returns the number of treasure skills by skill id. */
  f_getBaowuSkillMap(): ReadonlyMap<number, number> {
    return this.$_baowuSkillIdMap;
  }
  /** Returns the object ids of all treasure skills. */
  f_getBaowuSkillList(): readonly number[] {
    return this.$_baowuSkillPosList;
  }
}

/** Counts items that unlock something, such as a title. Several items can unlock the same title. */
class UnlockCounts {
  /** Counts by item id. */
  readonly items = new Map<number, number>();
  /** Counts by the id of what the items unlock, then by item id. */
  readonly byUnlocked = new Map<number, Map<number, number>>();

  /** Returns true if this is the first item that unlocks `unlocked`. */
  add(item: number, unlocked: number): boolean {
    const isFirst = !this.byUnlocked.has(unlocked);
    if (isFirst) this.byUnlocked.set(unlocked, new Map());
    for (const counts of [this.items, this.byUnlocked.get(unlocked)]) if (counts) changeCount(counts, item, 1);
    return isFirst;
  }
  /** Returns true if this was the last item that unlocks `unlocked`. */
  remove(item: number, unlocked: number): boolean {
    const items = this.byUnlocked.get(unlocked);
    for (const counts of [this.items, items]) if (counts) changeCount(counts, item, -1);
    return !items?.size && this.byUnlocked.delete(unlocked);
  }
}

/** Changes a count and removes the entry when it reaches 0. */
function changeCount(counts: Map<number, number>, key: number, change: number): void {
  const sum = (counts.get(key) ?? 0) + change;
  if (sum > 0) counts.set(key, sum);
  else counts.delete(key);
}

import { models } from '../../core/registry/models';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';
import { EqmEvent } from '../../hero/equipment/EqmConst';
import { ItemsConst } from './ItemsConst';
import { ItemsModelInfo } from './ItemsModelInfo';
import { StorageBase } from './StorageBase';

/**
 * Items that the heroes in the line-up wear. The methods distinguish two kinds: 0 for equipment and treasures, 1 for
 * the equipment of spirits.
 */
export class StorageEquieMul extends StorageBase {
  /** Object ids by item group. */
  private readonly $_groupDict = new Map<number, number[]>();
  /** For each position, the object ids by slot. The key is 1000 × kind + position. */
  private readonly $_posDict = new Map<number, Map<number, number>>();

  static f_getPosType(info: ItemsModelInfo): number | undefined {
    if (info.f_isEqmGroup()) return 0;
    return info.f_isSpiritEquip() ? 1 : undefined;
  }

  /** Adds new objects and updates existing ones, from the first to the last. The base class uses the reverse order. */
  override f_addItemList(list: readonly ItemsModelInfo[]): void {
    for (const info of list) this.f_addItem(info);
  }
  protected override f__addItem(info: ItemsModelInfo): void {
    this.f_getGroupSub(info.cvo?.$_group ?? 0).push(info.id);
    this.addToSlot(info);
    this.changed(info, 0);
  }
  protected override f__delItem(info: ItemsModelInfo): void {
    ArrayUtil_T.f_deleteObject(this.f_getGroupSub(info.cvo?.$_group ?? 0), info.id);
    this.removeFromSlot(info, info.pos);
    this.changed(info, 0);
  }
  protected override f_updateItem(info: ItemsModelInfo, before: number): void {
    this.removeFromSlot(info, before);
    this.addToSlot(info);
    this.changed(info, before);
    if (info.f_isBaowu()) models.eqm.f_checkBaowuSkillRed();
  }
  private changed(info: ItemsModelInfo, before: number): void {
    // After a login, the worn items can arrive when the red dots have already been calculated.
    this.model.f_invalidate(ItemsConst.$_RED_CHECK_EQM | ItemsConst.$_RED_CHECK_EQM_UP);
    models.f_hero.f_invalidGrowRed();
    this.model.raise(EqmEvent.$_EQM_WEAR_CHANGE);
    info.f_afterUpdate(before);
  }

  private slotsAt(info: ItemsModelInfo, pos: number): Map<number, number> {
    return this.f_getPosSub(ItemsModelInfo.f_getHeroPos(pos), StorageEquieMul.f_getPosType(info));
  }
  private addToSlot(info: ItemsModelInfo): void {
    this.slotsAt(info, info.pos).set(info.f_wearIndex, info.id);
  }
  /** Removes the item from the slot that belongs to `pos`, unless another item is already there. */
  private removeFromSlot(info: ItemsModelInfo, pos: number): void {
    const slots = this.slotsAt(info, pos);
    const slot = ItemsModelInfo.f_getWearIndex(pos, info.cvo);
    if (slots.get(slot) === info.id) slots.delete(slot);
  }

  /** Returns the object ids of what the hero at a position wears, by slot. */
  f_getPosSub(position: number, kind = 0): Map<number, number> {
    const key = 1000 * kind + position;
    let slots = this.$_posDict.get(key);
    if (!slots) {
      slots = new Map();
      this.$_posDict.set(key, slots);
    }
    return slots;
  }
  /** Returns the object ids of all worn items of a group. */
  f_getGroupSub(group: number): number[] {
    let ids = this.$_groupDict.get(group);
    if (!ids) {
      ids = [];
      this.$_groupDict.set(group, ids);
    }
    return ids;
  }

  /** Returns the item that the hero at a position wears in a slot. */
  f_getItem(position: number, slot: number, kind = 0): ItemsModelInfo | undefined {
    return this.$_itemDict.get(this.f_getPosSub(position, kind).get(slot) ?? 0);
  }
  f_getItemsArr(group: number, isSorted = false): ItemsModelInfo[] {
    const worn = this.f_getGroupSub(group).map((id) => this.$_itemDict.get(id) as ItemsModelInfo);
    return isSorted ? StorageBase.f_sortWareItems(worn) : worn;
  }
}

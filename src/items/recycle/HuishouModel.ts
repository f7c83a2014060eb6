import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { HeroHouseEvent } from '../../hero/house/HeroHouseConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { HuishouConst, HuishouEvent, SLOT_COUNT } from './HuishouConst';

/** The items that the player has selected for recycling. */
export class HuishouModel extends BaseModel_T {
  /** By slot, the object ids of the items that the player wants to decompose. 0 for an empty slot. */
  declare $_selectIds: number[];
  /** Object id of the item selected for a rebirth, or `pos` of the selected `JingLingInfo` (spirit). 0 for none. */
  declare $_selectItemId: number;
  /** If true, the slots are filled again automatically after each decomposition. */
  declare $_heroFjIsAuto: boolean;
  /** True while the tab for decomposing is open in the hero house, the screen for composing and exchanging heroes. */
  declare $_isHeroView: boolean;
  /** Kind of items that the player is decomposing. */
  declare $_fjViewType: number;
  /** Index of the slot for which the player is choosing an item. */
  declare $_fjItemIndex: number;
  /** The item selected for a rebirth. It is selected again when the player comes back to the screen. */
  declare $_uiSelectInfo: ItemsModelInfo | null;
  /** Camp of the heroes in the list, 0 for all camps. */
  declare $_heroFjCamp: number;

  override f_init(): void {
    this.$_selectIds = [];
    this.$_selectItemId = 0;
    this.$_heroFjIsAuto = false;
    this.$_isHeroView = false;
    this.$_fjViewType = HuishouConst.$_VIEW_TYPE_BAOWU;
    this.$_fjItemIndex = 0;
    this.$_uiSelectInfo = null;
    this.$_heroFjCamp = 0;
    const house = models.f_getHeroHouse();
    EventFunManager.f_addFun(house, HeroHouseEvent.$_SELECT_HERO_HOUSE, this.f_drawData, this);
  }

  // Decomposing

  f_updateSelected(slot: number, id = 0, notify = true, isAuto = false): void {
    this.$_heroFjIsAuto = isAuto;
    this.$_selectIds[slot] = id;
    if (notify) this.raise(HuishouEvent.$_UPDATE_SLEECTED);
  }
  /**
   * Called when the player selects an item in the list below the slots. If the item is in a slot, removes it. Otherwise
   * puts it into the first empty slot.
   */
  f_drawData(): void {
    const id = models.f_getHeroHouse().f_changeSelectHeroID;
    if (!id) return;
    const ids = Array.from({ length: SLOT_COUNT }, (_, i) => this.$_selectIds[i] || 0);
    const isSelected = ids.includes(id);
    const slot = ids.indexOf(isSelected ? id : 0);
    if (slot >= 0) this.f_updateSelected(slot, isSelected ? 0 : id);
  }

  // Rebirth

  get f_selectItemId(): number {
    return this.$_selectItemId;
  }
  set f_selectItemId(v: number) {
    if (v === this.$_selectItemId) return;
    this.$_selectItemId = v;
    this.$_heroFjIsAuto = false;
    this.raise(HuishouEvent.$_UPDATE_SLEECTED);
  }

  f_clearSelected(notify = false): void {
    this.$_selectIds = Array.from({ length: SLOT_COUNT }, () => 0);
    this.$_selectItemId = 0;
    if (notify) this.raise(HuishouEvent.$_UPDATE_SLEECTED);
    else this.$_heroFjIsAuto = false;
  }
}

import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { HeroHouseConst, HeroHouseEvent } from '../../hero/house/HeroHouseConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { HuishouConst, HuishouEvent, SLOTS } from './HuishouConst';

/** The items that the player has selected for recycling. */
export class HuishouModel extends BaseModel_T {
  /** Ids of the items to decompose by slot, 0 for an empty slot. */
  declare $_selectIds: number[];
  /** Id of the item to be reborn, 0 for none. For a spirit, its position. */
  declare $_selectItemId: number;
  /** True if the slots were filled automatically. */
  declare $_heroFjIsAuto: boolean;
  /** True if the hero house shows the decomposing screen. */
  declare $_isHeroView: boolean;
  /** Kind of items on the decomposing screen. */
  declare $_fjViewType: number;
  /** The slot for which the player is choosing an item. */
  declare $_fjItemIndex: number;
  /** The item to be reborn. It is selected again when the player returns to the screen. */
  declare $_uiSelectInfo: ItemsModelInfo | null;
  /** Camp of the listed heroes, 0 for all. */
  declare $_heroFjCamp: number;

  /**
   * True while the effect of the decomposed items plays. The slots cannot be changed until it ends, because it empties
   * them.
   */
  declare isDissolving: boolean;

  override f_init(): void {
    this.isDissolving = false;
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
  /** Called when a hero is tapped in the list of the hero house. Other tabs use the same list. */
  f_drawData(): void {
    const house = models.f_getHeroHouse();
    if (house.$_viewType === HeroHouseConst.$_TAB_FENJIE) this.f_toggle(house.f_changeSelectHeroID);
  }
  /** Removes the item from its slot, or puts it into the first empty one. */
  f_toggle(id: number): void {
    if (!id || this.isDissolving) return;
    const slots = Array.from({ length: SLOTS }, (_, i) => this.$_selectIds[i] || 0);
    const found = slots.indexOf(id);
    const slot = found >= 0 ? found : slots.indexOf(0);
    if (slot >= 0) this.f_updateSelected(slot, found >= 0 ? 0 : id);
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
    this.$_selectIds = Array.from({ length: SLOTS }, () => 0);
    this.$_selectItemId = 0;
    if (notify) this.raise(HuishouEvent.$_UPDATE_SLEECTED);
    else this.$_heroFjIsAuto = false;
  }
}

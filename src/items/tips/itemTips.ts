import { FeatureSet } from '../../core/registry/FeatureSet';
import type { Tip } from '../../framework/res/TipManager_T';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import type { ItemsCVO } from '../stores/tables';

/** A tip that opens when the player taps an item. */
export interface ItemTip extends Tip {
  f_setData(item: ItemsCVO | ItemsModelInfo, count?: number): void;
}
export interface SpiritTip extends Tip {
  /** True if the tip has buttons with which the player can exchange or upgrade the spirit. */
  $_isShowBtn: boolean;
  f_jingLingInfo: unknown;
}
interface Tips {
  /** The plain tip for any item row. */
  ItemTip: new () => ItemTip;
  /** The tip for items in the bag, with a button to use them. */
  BagItemTip: new () => ItemTip;
  EquipTip: new () => ItemTip;
  JingLingTip: new () => SpiritTip;
}

/**
 * Classes of the tips. They are registered by name, because tips contain icons and icons open tips: direct imports
 * would be circular.
 */
export const itemTips = new FeatureSet<Tips>({
  ItemTip: 'ItemTip',
  BagItemTip: 'BagItemTip',
  EquipTip: 'EquipTip',
  JingLingTip: 'JingLingTip',
});

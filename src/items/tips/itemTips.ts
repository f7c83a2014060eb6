import { FeatureSet } from '../../core/registry/FeatureSet';
import type { Tip } from '../../framework/res/TipManager_T';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import type { ItemsCVO } from '../stores/tables';

/** What tells of an item that is tapped. */
export interface ItemTip extends Tip {
  f_setData(item: ItemsCVO | ItemsModelInfo, count?: number): void;
}
export interface SpiritTip extends Tip {
  /** Whether something can be done with the spirit. */
  $_isShowBtn: boolean;
  f_jingLingInfo: unknown;
}
interface Tips {
  /** Of a row: the plain one for everything. */
  ItemTip: new () => ItemTip;
  /** Of what lies in the bag, with what can be done with it. */
  BagItemTip: new () => ItemTip;
  EquipTip: new () => ItemTip;
  JingLingTip: new () => SpiritTip;
}

/** The classes of the tips. They contain icons, which open them: so the icons know them by name only. */
export const itemTips = new FeatureSet<Tips>({
  ItemTip: 'ItemTip',
  BagItemTip: 'BagItemTip',
  EquipTip: 'EquipTip',
  JingLingTip: 'JingLingTip',
});

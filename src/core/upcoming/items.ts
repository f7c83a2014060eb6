import type { Tip } from '../../framework/res/TipManager_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../items/stores/tables';
import { FeatureSet } from '../registry/FeatureSet';

/** An item's icon in four layers. */
export interface BaseDiamond extends View_T {
  /** A tap opens the item's tip. */
  f_isShowTip: boolean;
  /** The item, by its id, too. */
  cvo: ItemsCVO | number | null;
  f_setCountAlign(align: 'left' | 'center' | 'right'): void;
  /** A count below the minimum does not show. The format is markup with "{0}" for it. */
  f_setCount(count: number, format: string | null, minimum: number): void;
  /** Draws the item that the datum describes, with its count. */
  f_setUIData(datum: unknown): void;
}

/** The item icon of layered components. */
export interface Diamond extends View_T {
  f_info: ItemsModelInfo;
}

/** The item icon of skin views. */
export interface EUIDiamond extends View_T {
  cvo: ItemsCVO;
  f_setCount(count: number): void;
}

/** The classes of the icons, which the items feature brings. */
export const itemIcons = new FeatureSet<{
  BaseDiamond: new () => BaseDiamond;
  Diamond: new () => Diamond;
  EUIDiamond: new () => EUIDiamond;
}>({ BaseDiamond: 'BaseDiamond', Diamond: 'Diamond', EUIDiamond: 'EUIDiamond' });

/** What tells of an item that is tapped. */
export interface ItemTip extends Tip {
  f_setData(item: ItemsCVO | ItemsModelInfo, count?: number): void;
}
/** The classes of the tips. */
export const itemTips = new FeatureSet<{ ItemTip: new () => ItemTip; EquipTip: new () => ItemTip }>({
  ItemTip: 'ItemTip',
  EquipTip: 'EquipTip',
});

/** Raised on the recycling model. */
export const HuishouEvent = { $_PREVIEW_FJ: 'A', $_PREVIEW_CS: 'B' } as const;

import { models } from '../../core/registry/models';
import { ItemsConst } from '../stores/ItemsConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { BagConst } from './BagConst';

/** Filters for `f_getAllList` of the hero store. */
const HEROES = 1;
const FRAGMENTS = 2;

/** Returns the items for a `$_TAB_` constant of `BagConst`. */
export function itemsOfTab(tab: number): readonly ItemsModelInfo[] {
  const items = models.f_getItems();
  const bag = items.f_getBagStore();
  const heroes = items.f_getHeroStore();
  const equipment = () => {
    const worn = items.f_getEqmStore();
    const groups = [ItemsConst.$_GROUP_EQUIP, ItemsConst.$_GROUP_JINGLING_EQUIP];
    return [...groups.flatMap((group) => worn.f_getItemsArr(group, true)), ...bag.f_getEquipBagList()];
  };
  switch (tab) {
    case BagConst.$_TAB_ALL:
      return [...heroes.f_getAllList(), ...equipment(), ...bag.f_getOtherList()];
    case BagConst.$_TAB_ITEMS:
      return [...bag.f_getOtherList(), ...models.f_hero.$_soulItemList.map((soul) => soul.f_itemsInfo)];
    case BagConst.$_TAB_HERO:
      return heroes.f_getAllList([], HEROES);
    case BagConst.$_TAB_HERO_CLIP:
      return heroes.f_getAllList([], FRAGMENTS);
    case BagConst.$_TAB_EQUIE:
      return equipment();
    case BagConst.$_TAB_MAOXIAN:
      return items.f_getMaoXianStore().f_getMaoXianList();
    default:
      return [];
  }
}

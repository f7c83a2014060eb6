import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { soulOfItem } from '../../content/ids';

const kind = (group: number, object = 0, type = 0) => ({ group, type, object });

/**
 * Returns the group and the type of an item, and the id of the card, spirit or war soul that it represents (`object`, 0
 * for none). The item id contains them: see `content/ids.ts`. Some goods set another `$_group` in their `row`. This
 * function ignores that group.
 */
export function kindOf(item: number): { group: number; type: number; object: number } {
  const million = Math.floor(item / 1e6);
  const rest = item % 1e6;
  switch (million) {
    case 11:
      return kind(ItemsConst.$_GROUP_EQUIP, 0, Math.floor(rest / 1e4));
    case 12:
      return kind(ItemsConst.$_GROUP_EQUIP, 0, ItemsConst.$_TYPE_SHENWEN);
    case 13:
      if (rest < 1e5) return kind(ItemsConst.$_GROUP_JINGLING, rest);
      return rest < 2e5 ? kind(ItemsConst.$_GROUP_JINGLING_CLIP, rest - 1e5) : kind(ItemsConst.$_GROUP_JINGLING_EQUIP);
    case 20:
      return kind(ItemsConst.$_GROUP_HERO, rest);
    case 21:
      return kind(ItemsConst.$_GROUP_HERO_CLIP, rest);
    case 16:
      return kind(ItemsConst.$_GROUP_ZHANLING, soulOfItem(item));
    case 19:
      return kind(rest < 5e5 ? ItemsConst.$_GROUP_SANTA_STONE : ItemsConst.$_GROUP_SANTA_SKILL);
    default:
      return kind(groups[million] ?? ItemsConst.$_GROUP_COMMON);
  }
}

const groups: Partial<Record<number, number>> = {
  14: ItemsConst.$_GROUP_DRESS,
  15: ItemsConst.$_GROUP_TITLE,
  17: ItemsConst.$_GROUP_PET_DRESS,
  18: ItemsConst.$_GROUP_BAOWU_SKILL,
  22: ItemsConst.$_GROUP_EQM_CLIP,
  30: ItemsConst.$_GROUP_GIFT_RAND,
  31: ItemsConst.$_GROUP_RED_BAG,
  60: ItemsConst.$_GROUP_MAOXIAN,
  90: ItemsConst.$_GROUP_MONEY,
};

const unstackableGroups: readonly number[] = [
  ItemsConst.$_GROUP_EQUIP,
  ItemsConst.$_GROUP_HERO,
  ItemsConst.$_GROUP_JINGLING,
  ItemsConst.$_GROUP_JINGLING_EQUIP,
  ItemsConst.$_GROUP_DRESS,
  ItemsConst.$_GROUP_TITLE,
  ItemsConst.$_GROUP_PET_DRESS,
  ItemsConst.$_GROUP_BAOWU_SKILL,
  ItemsConst.$_GROUP_ZHANLING,
];
/** Returns true for items that do not stack, such as heroes, because players upgrade or wear them one by one. */
export const isSingle = (item: number): boolean => unstackableGroups.includes(kindOf(item).group);

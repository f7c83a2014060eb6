import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { soulOfItem } from '../../content/ids';

const kind = (group: number, object = 0, type = 0) => ({ group, type, object });

/**
 * Returns the group and the type of an item, and the id of the card, spirit or war soul that it represents (`object`, 0
 * for none). The item id contains them: see `content/ids.ts`.
 */
export function kindOf(item: number): { group: number; type: number; object: number } {
  const million = Math.floor(item / 1e6);
  const rest = item % 1e6;
  switch (million) {
    case 11:
      return kind(Kind.$_GROUP_EQUIP, 0, Math.floor(rest / 1e4));
    case 12:
      return kind(Kind.$_GROUP_EQUIP, 0, Kind.$_TYPE_SHENWEN);
    case 13:
      if (rest < 1e5) return kind(Kind.$_GROUP_JINGLING, rest);
      return rest < 2e5 ? kind(Kind.$_GROUP_JINGLING_CLIP, rest - 1e5) : kind(Kind.$_GROUP_JINGLING_EQUIP);
    case 20:
      return kind(Kind.$_GROUP_HERO, rest);
    case 21:
      return kind(Kind.$_GROUP_HERO_CLIP, rest);
    case 16:
      return kind(Kind.$_GROUP_ZHANLING, soulOfItem(item));
    case 19:
      return kind(rest < 5e5 ? Kind.$_GROUP_SANTA_STONE : Kind.$_GROUP_SANTA_SKILL);
    default:
      return kind(groups[million] ?? Kind.$_GROUP_COMMON);
  }
}

const groups: Partial<Record<number, number>> = {
  14: Kind.$_GROUP_DRESS,
  15: Kind.$_GROUP_TITLE,
  17: Kind.$_GROUP_PET_DRESS,
  18: Kind.$_GROUP_BAOWU_SKILL,
  22: Kind.$_GROUP_EQM_CLIP,
  30: Kind.$_GROUP_GIFT_RAND,
  31: Kind.$_GROUP_RED_BAG,
  60: Kind.$_GROUP_MAOXIAN,
  90: Kind.$_GROUP_MONEY,
};

const unstackableGroups: readonly number[] = [
  Kind.$_GROUP_EQUIP,
  Kind.$_GROUP_HERO,
  Kind.$_GROUP_JINGLING,
  Kind.$_GROUP_JINGLING_EQUIP,
  Kind.$_GROUP_DRESS,
  Kind.$_GROUP_TITLE,
  Kind.$_GROUP_PET_DRESS,
  Kind.$_GROUP_BAOWU_SKILL,
  Kind.$_GROUP_ZHANLING,
];
/** Returns true for items that do not stack, such as heroes, because players upgrade or wear them one by one. */
export const isSingle = (item: number): boolean => unstackableGroups.includes(kindOf(item).group);

import { good, registerGoods } from '../../../content/goods';
import { adventureItem } from '../../../content/ids';

/** Sweets, which players give to heroes. A sweet worth 5 diamonds raises the hero's affection (好感) by 5 points. */
export const sweets = registerGoods([
  good(adventureItem(221), '水果糖', 5, 3, 'wrapped-sweet', 'pink', '送给喜欢它的英雄，增加5点好感'),
  good(adventureItem(222), '曲奇', 5, 3, 'cookie', 'brown', '送给喜欢它的英雄，增加5点好感'),
  good(adventureItem(223), '甜甜圈', 10, 4, 'donut', 'orange', '送给喜欢它的英雄，增加10点好感'),
  good(adventureItem(224), '蜂蜜罐', 10, 4, 'honeypot', 'gold', '送给喜欢它的英雄，增加10点好感'),
  good(adventureItem(225), '杯子蛋糕', 20, 5, 'cupcake', 'red', '送给喜欢它的英雄，增加20点好感'),
  good(adventureItem(226), '冰淇淋', 20, 5, 'ice-cream-cone', 'teal', '送给喜欢它的英雄，增加20点好感'),
]);

/** Cards of the heroes to whom players can give sweets. */
export const SWEET_HEROES = [105, 106, 107, 205, 206, 207, 305, 306, 307];
/**
 * Returns the item ids of the sweets that a hero likes: a cheap, a medium and an expensive one. There are two sweets of
 * each price. The bits of the hero's index decide which of them he likes.
 */
export function likedBy(card: number): number[] {
  const index = SWEET_HEROES.indexOf(card);
  return index < 0 ? [] : [0, 2, 4].map((pair) => sweets[pair + ((index >> (pair / 2)) % 2)].id);
}
/** Returns the item id of the sweet that a mission brings. Successive missions bring different ones. */
export const sweetOf = (mission: number): number => sweets[mission % sweets.length].id;

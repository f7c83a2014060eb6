import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { heroes } from '../../content/cast';
import { good, goods, registerGoods } from '../../content/goods';
import { gift, heroFragment, heroItem } from '../../content/ids';

// Gifts from which the player chooses a reward
export const HERO_GIFT = gift(1);
export const FRAGMENT_BOX = gift(25);
// Gifts with a random reward
export const SUPPLIES = gift(2);
export const SOUL_BOX = gift(12);

const heroesOfQualityA = heroes.filter(({ quality }) => quality === 'A');

registerGoods([
  {
    ...good(HERO_GIFT, 'A级英雄自选礼包', 60, 4, 'present', 'purple', '从多名A级英雄中选择一名'),
    // Without `$_multiUseable`, the player opens one gift at a time and chooses a hero for each.
    row: { $_group: ItemsConst.$_GROUP_GIFT_SELECT, $_usable: true },
  },
  {
    ...good(FRAGMENT_BOX, 'A级英雄碎片匣', 3, 4, 'chest', 'green', '从多名A级英雄中选择一名，获得一枚他的碎片'),
    row: { $_group: ItemsConst.$_GROUP_GIFT_SELECT, $_usable: true, $_multiUseable: true },
  },
  {
    ...good(SUPPLIES, '物资补给箱', 20, 3, 'locked-chest', 'blue', '打开后随机获得一种培养物资'),
    row: { $_group: ItemsConst.$_GROUP_GIFT_RAND, $_usable: true, $_multiUseable: true },
  },
  {
    ...good(SOUL_BOX, '战灵宝匣', 50, 4, 'chest', 'purple', '打开后随机获得一个战灵'),
    row: { $_group: ItemsConst.$_GROUP_GIFT_RAND, $_usable: true, $_multiUseable: true },
  },
]);

/** By item id, the rewards from which the player chooses. */
export const choices: Readonly<Record<number, readonly string[]>> = {
  [HERO_GIFT]: heroesOfQualityA.map((hero) => `item,${heroItem(hero.id)},1`),
  [FRAGMENT_BOX]: heroesOfQualityA.map((hero) => `item,${heroFragment(hero.id)},1`),
};
/**
 * Possible rewards of random gifts, by item id. Some random gifts, such as `SOUL_BOX`, are not in this list: the
 * feature to which they belong adds a function for them to `uses` of `server.ts`.
 */
export const randomContents: Readonly<Record<number, readonly string[]>> = {
  [SUPPLIES]: [goods(20, 40_000_021), goods(20, 40_000_031), goods(20, 'hero_exp'), goods(20, 'coin')],
};

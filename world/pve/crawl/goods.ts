import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** The item with which the player restarts the dungeon crawl. */
export const [RESET] = registerGoods([
  good(ownItem(Owner.DUNGEONS, 11), '时光地图', 200, 5, 'treasure-map', 'gold', '让本轮地牢从头开始，可以重新选择队伍'),
]);
/** Ids of the potions. Shops outside the dungeon crawl sell them. The shops in the crawl only sell buffs. */
export const Potion = { REVIVE: 40_000_068, ANGER: 40_000_071, HEAL: 40_000_072 } as const;

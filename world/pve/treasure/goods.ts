import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** `MAP` opens a new map, and `LENS` is the cost of a scan. */
export const [MAP, LENS] = registerGoods([
  good(ownItem(Owner.TREASURE, 1), '藏宝图', 60, 5, 'tied-scroll', 'gold', '打开一张新的藏宝地图，挖掘埋藏的宝物'),
  good(ownItem(Owner.TREASURE, 2), '探宝镜', 20, 4, 'spyglass', 'blue', '看清藏宝地图中每个地点下埋藏着什么'),
]);

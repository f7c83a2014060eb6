import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Material for a level of a technology. */
export const NOTES = ownItem(Owner.GUILD_GROWTH, 42);
/** Material for a breakthrough of a technology. */
export const BLUEPRINT = ownItem(Owner.GUILD_GROWTH, 43);
registerGoods([
  good(NOTES, '研究笔记', 5, 4, 'notebook', 'blue', '提升公会科技等级所需，讨伐公会首领获得'),
  good(BLUEPRINT, '科技图纸', 30, 5, 'scroll-unfurled', 'gold', '公会科技突破所需，讨伐公会首领获得'),
]);

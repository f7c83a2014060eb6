import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** The result screen of an attack shows the score as this item. Players never own it. */
export const SCORE = ownItem(Owner.GUILD_GROWTH, 41);
registerGoods([
  good(SCORE, '讨伐积分', 0, 4, 'claw-slashes', 'orange', '公会首领战中的积分，击败其他公会的玩家可以夺取'),
]);

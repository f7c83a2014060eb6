import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** The score of the guild guard, as an item that result screens can show. Players never own it. */
export const SCORE = ownItem(Owner.GUILD_WARS, 1);
registerGoods([good(SCORE, '守卫积分', 0, 4, 'shield-echoes', 'orange', '本场公会守卫中的积分，决定排名和奖励')]);

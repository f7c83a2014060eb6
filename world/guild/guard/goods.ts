import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/**
 * Item that stands for the score of the guild guard, an event in which players attack members of other guilds. Result
 * screens show it. Players never own it.
 */
export const SCORE = ownItem(Owner.GUILD_WARS, 1);
registerGoods([good(SCORE, '守卫积分', 0, 4, 'shield-echoes', 'orange', '本场公会守卫中的积分，决定排名和奖励')]);

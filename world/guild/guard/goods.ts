import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Result screens show the score of the running event as this item. Players never own it. */
export const SCORE = ownItem(Owner.GUILD_WARS, 1);
registerGoods([good(SCORE, '守卫积分', 0, 4, 'shield-echoes', 'orange', '本场公会守卫中的积分，决定排名和奖励')]);

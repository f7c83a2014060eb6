import { bringGoods, good } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Score of the guard that goes on. Nobody holds any. */
export const SCORE = ownItem(Owner.GUILD_WARS, 1);
bringGoods([good(SCORE, '守卫积分', 0, 4, 'shield-echoes', 'orange', '本场公会守卫中的积分，决定排名和奖励')]);

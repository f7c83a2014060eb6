import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Tickets that pay for draws instead of diamonds. They are sold in event shops. */
export const [WISH, CAPSULE] = registerGoods([
  good(ownItem(Owner.DRAWS, 8), '心愿之花', 100, 5, 'lotus', 'pink', '进行一次心愿召唤'),
  good(ownItem(Owner.DRAWS, 10), '扭蛋币', 100, 5, 'star-medal', 'orange', '转动一次幸运扭蛋机'),
]);

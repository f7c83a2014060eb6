import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Ticket that pays for an attack when the player has no free attacks left today. */
export const [TICKET] = registerGoods([
  good(
    ownItem(Owner.CROSS_SERVER, 1),
    '天梯战书',
    20,
    4,
    'scroll-quill',
    'red',
    '免费次数用完后，可用来在天梯赛发起一次挑战',
  ),
]);

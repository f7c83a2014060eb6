import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Gives an additional challenge on the seal map. */
export const EXTRA_CHALLENGE_ITEM = ownItem(Owner.BOSSES, 11);
registerGoods([
  {
    ...good(EXTRA_CHALLENGE_ITEM, '封印符', 20, 5, 'magic-portal', 'purple', '在封印之地使用，增加一次今日的挑战次数'),
    row: { $_desc_output: '56' },
  },
]);

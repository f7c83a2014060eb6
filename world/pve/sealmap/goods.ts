import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Item that adds a challenge for today. Each challenge allows the player to get the reward of one place on the map. */
export const EXTRA_CHALLENGE_ITEM = ownItem(Owner.BOSSES, 11);
registerGoods([
  {
    ...good(EXTRA_CHALLENGE_ITEM, '封印符', 20, 5, 'magic-portal', 'purple', '在封印之地使用，增加一次今日的挑战次数'),
    // The source that the tip of the item shows: the seal map (`Source.SEAL_MAP`).
    row: { $_desc_output: '56' },
  },
]);

import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/**
 * A fight against a VIP boss costs one ticket. Further fights are free until the boss is defeated or the player gives
 * him up.
 */
export const TICKET = ownItem(Owner.BOSSES, 1);
/** Result screens show the points in the ranking of a boss as this item. Players never own it. */
export const SCORE_ITEM = ownItem(Owner.BOSSES, 2);
/** Gives an additional fight against a normal boss. */
export const EXTRA_FIGHT_ITEM = ownItem(Owner.BOSSES, 3);

/** With this column, the tip of an item says that players get it from the world bosses (`Source.BOSS`). */
const row = { $_desc_output: '9' };
registerGoods([
  { ...good(TICKET, 'VIP战帖', 30, 5, 'scroll-quill', 'purple', '向VIP首领下战书所需，世界首领也会留下它'), row },
  good(SCORE_ITEM, '首领积分', 0, 4, 'claw-slashes', 'red', '首领伤害排名中的积分，击退前面的玩家可以夺取'),
  {
    ...good(
      EXTRA_FIGHT_ITEM,
      '首领挑战书',
      15,
      4,
      'tied-scroll',
      'gold',
      '使用后增加一次挑战世界首领的机会，每天最多使用5个',
    ),
    row: { $_usable: true, $_multiUseable: true, $_condition: `use_count,${EXTRA_FIGHT_ITEM},5`, ...row },
  },
]);

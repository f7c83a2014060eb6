import { JyzhResCVO, JyzhRewardCVO } from '../../../../src/hero/recruit/event/tables';
import { card } from '../../../content/cast';
import { good, registerGoods } from '../../../content/goods';
import { heroItem, Owner, ownItem, RECRUITING_TICKET } from '../../../content/ids';
import { block } from '../../../tables/write';

export const [VOUCHER] = registerGoods([
  good(ownItem(Owner.RECRUITING, 51), '限时十连券', 1000, 6, 'ticket', 'purple', '在限时招募中进行十次招募'),
]);

/**
 * Featured heroes of each event. The second hero is the best one. The events take turns weekly. If you add or remove
 * one, the current week can get another event.
 */
const featured = [
  [306, 110, 209],
  [107, 210, 309],
  [207, 310, 109],
];

/** One of the featured heroes is guaranteed within this many draws. */
const GUARANTEED_WITHIN = 50;

export const events = block(
  JyzhResCVO,
  featured.map((cards, i) => ({
    id: i + 1,
    $_zhaomu_bg: `draw${i + 1}`,
    $_zhaomu_banner: `title${i + 1}`,
    $_mianiconid: 'jyzh_icon',
    $_freecnt: 1,
    $_baodi_cnt: GUARANTEED_WITHIN,
    $_star: 5,
    $_heroIDArr: cards.join('|'),
    $_loss1Item: `item,${RECRUITING_TICKET},1`,
    $_loss1Asset: 'gold,100',
    $_loss2Item: `item,${RECRUITING_TICKET},10`,
    $_loss2Asset: 'gold,900',
    $_loss2Item2: `item,${VOUCHER.id},1`,
  })),
);
export const featuredOf = (event: number) => featured[event - 1].map(card);

export const rewards = block(
  JyzhRewardCVO,
  featured.flatMap(([, best], i) =>
    [
      [10, 'item,40000021,20'],
      [20, `item,${RECRUITING_TICKET},2`],
      [50, `item,${RECRUITING_TICKET},5`],
      [100, `item,${VOUCHER.id},1`],
      [150, `item,${heroItem(best)},1`],
    ].map(([$_count, $_gains], n) => ({
      $_zhaomuid: i + 1,
      $_rewardid: n + 1,
      $_count: Number($_count),
      $_gains: String($_gains),
      $_gains_effect: n === 4 ? 'jyzh_guang' : '',
    })),
  ),
);

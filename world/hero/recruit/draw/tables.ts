import { WideLabelCVO } from '../../../../src/core/config/LabelCVO';
import { ZhaomuBoxCVO, ZhaomuCVO, ZhaomuIdChangeCVO, ZhaomuLabel } from '../../../../src/hero/recruit/draw/tables';
import { heroItem } from '../../../content/ids';
import { block } from '../../../tables/write';
import { advancedOdds, CAMPS, campOdds, heartOdds, type Odds } from './odds';

const { $_TYPE_AIXIN, $_TYPE_GAOJI, $_TYPE_CAMP } = ZhaomuCVO;

/** A hero of quality S or better (five or more stars) is guaranteed within this many draws. */
const GUARANTEED_WITHIN = 50;

export const pools = block(ZhaomuCVO, [
  {
    id: 1,
    $_type: $_TYPE_AIXIN,
    $_freeCnt: 3,
    $_loss1Asset: 'friend_xin,10',
    $_loss2Asset: 'friend_xin,100',
  },
  {
    id: 2,
    $_type: $_TYPE_GAOJI,
    $_freeCnt: 1,
    $_baodiCnt: GUARANTEED_WITHIN,
    $_baodiStar: 5,
    $_loss1Item: 'item,40000001,1',
    $_loss1Asset: 'gold,100',
    $_oneGains: 'zhaomu_coin,10',
    $_loss2Item: 'item,40000001,10',
    $_loss2Asset: 'gold,900',
    $_isDaze: 1,
    $_tenGains: 'zhaomu_coin,100',
  },
  ...CAMPS.map(($_camp, i) => ({
    id: 3 + i,
    $_type: $_TYPE_CAMP,
    $_camp,
    $_baodiCnt: GUARANTEED_WITHIN,
    $_baodiStar: 5,
    $_loss1Item: 'item,40000002,1',
    $_loss1Asset: 'gold,150',
    $_oneGains: 'zhaomu_coin,15',
    $_loss2Item: 'item,40000002,10',
    $_loss2Asset: 'gold,1500',
    $_tenGains: 'zhaomu_coin,150',
  })),
]);
export type Pool = (typeof pools.rows)[number];

const oddsByType: Readonly<Record<number, Odds>> = {
  [$_TYPE_AIXIN]: heartOdds,
  [$_TYPE_GAOJI]: advancedOdds,
  [$_TYPE_CAMP]: campOdds,
};
export const oddsOf = ({ $_type }: Pool): Odds => oddsByType[$_type];
/** Seconds between two free draws on the same day. */
export const FREE_WAIT = 600;
/** Hero of the first draw from the advanced pool. He is a warrior, because new players get no warrior at the start. */
export const FIRST_DRAWN = 205;
/** The first draws from the advanced pool have twice the chance of getting one of the best heroes. */
export const LUCKY_DRAWS = 10;

const labels = block(WideLabelCVO, [
  { id: ZhaomuLabel.BOX_RED, $_valueStr: '60' },
  { id: ZhaomuLabel.RATE_UP, $_valueStr: `${LUCKY_DRAWS}` },
]);

/**
 * Score boxes: the required score and the card of the hero. Each hero drawn from the advanced pool or a camp pool gives
 * one point.
 */
export const boxes = block(
  ZhaomuBoxCVO,
  [
    [40, 208],
    [100, 309],
    [200, 110],
    [400, 211],
    [700, 111],
    [1100, 311],
    [1600, 403],
  ].map(([$_needScore, card], i) => ({ id: i + 1, $_needScore, $_gains: `item,${heroItem(card)},1` })),
);

export const recruitTables = { f_getZhaomu: [pools, labels, boxes, block(ZhaomuIdChangeCVO, [])] };

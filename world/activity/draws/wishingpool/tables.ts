import {
  PoolLabel,
  WishPoolBuyCVO,
  WishPoolLvAwardCVO,
  WishPoolStageAwardCVO,
} from '../../../../src/activity/draws/wishingpool/tables';
import { LabelCVO } from '../../../../src/core/config/LabelCVO';
import { goods } from '../../../content/goods';
import { block } from '../../../tables/write';

/** Number of free wishes per day. */
export const FREE_WISHES = 2;
/** Number of days for which wishes count towards the boxes. Then the boxes are reset. */
export const BOX_DAYS = 7;
/** Chance per 10,000 that a wish is lucky, which means that it brings more coins than usual. */
export const HIGHER_RATE_CHANCE = 2000;
/**
 * Possible rewards of a lucky wish. The first number is the factor for the usual amount of coins, per 10,000: 20,000
 * doubles it. The second number is the chance of this factor per 10,000 lucky wishes.
 */
export const higherRates = [
  [15_000, 5500],
  [20_000, 3000],
  [30_000, 1200],
  [50_000, 300],
] as const;

const constants = block(LabelCVO, [
  { id: PoolLabel.FREE, $_valueStr: `${FREE_WISHES}` },
  { id: PoolLabel.CRIT, $_valueStr: `${HIGHER_RATE_CHANCE}` },
  { id: PoolLabel.CRIT_RATES, $_valueStr: higherRates.map((rate) => rate.join(',')).join('|') },
  { id: PoolLabel.DAYS, $_valueStr: `${BOX_DAYS}` },
]);

const LEVEL_STEP = 5;
const MAX_LEVEL = 200;
/**
 * Usual reward of a wish by role level. At levels 1 to 5, the free wishes of a day bring coins worth 5 diamonds. At
 * levels 6 to 10, they bring coins worth 10 diamonds, and so on.
 */
export const levels = block(
  WishPoolLvAwardCVO,
  Array.from({ length: MAX_LEVEL / LEVEL_STEP }, (_, i) => {
    const [$_minLv, $_maxLv] = [i * LEVEL_STEP + 1, (i + 1) * LEVEL_STEP];
    return { $_minLv, $_maxLv, $_award: goods($_maxLv / FREE_WISHES, 'coin') };
  }),
);

/** Prices of the paid wishes of a day, in diamonds. */
const COSTS = [10, 15, 20, 30, 40];
/** Prices of the additional wishes that VIPs have each day, in diamonds. */
const VIP_COSTS = [20, 20, 30];
/** Number of additional wishes that VIPs have each day. */
export const VIP_WISHES = VIP_COSTS.length;
export const prices = block(
  WishPoolBuyCVO,
  COSTS.map((cost, i) => ({
    $_time: i + 1,
    $_cost: `gold,${cost}`,
    $_vipCost: VIP_COSTS[i] ? `gold,${VIP_COSTS[i]}` : '',
  })),
);
export const PAID_WISHES = COSTS.length;

/** The boxes: the number of wishes that each needs, and its reward. */
export const boxes = block(
  WishPoolStageAwardCVO,
  (
    [
      [5, goods(40, 'coin')],
      [10, goods(60, 40_000_021)],
      [15, 'item,40000081,1'],
      [20, goods(120, 40_000_022)],
      [25, 'item,40000001,2'],
    ] as const
  ).map(([$_need, $_reward], i) => ({ id: i + 1, $_show: `rcrenwu_box${i}`, $_need, $_reward })),
);

export const tables = {
  f_getWishPoolConst: [constants],
  f_getWishPoolLv: [levels],
  f_getWishPoolBuy: [prices],
  f_getWishPoolStage: [boxes],
};

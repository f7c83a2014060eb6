import { FundChargeCVO, FundCVO, FundVIPCvo } from '../../../src/charge/funds/tables';
import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { goods } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

/**
 * All funds with their prices, also the tower fund (`charge/towerfund`). A purchase immediately brings diamonds worth
 * the price.
 */
export const fundOffers = block(
  FundChargeCVO,
  (
    [
      [PayKind.GROWTH_FUND, 98, '成长基金', 0],
      [PayKind.VIP_FUND, 128, '钻石基金', 1],
      [PayKind.VIP_FUND, 328, '尊享基金', 2],
      [PayKind.TOWER_FUND, 98, '爬塔基金', 0],
    ] as const
  ).map(([$_ctype, money, $_name, $_index], i) => {
    const price = costs(money);
    return { id: i + 1, $_ctype, ...price, $_name, $_get: `gold,${price.$_gold}`, $_index };
  }),
);

/** Role levels at which the growth fund has rewards. */
const LEVELS = [10, 20, 30, 35, 40, 45, 50, 55, 60, 65, 70, 75, 80, 85, 90];
export const growthRewards = block(
  FundCVO,
  LEVELS.map((lv, i) => ({ id: i + 1, lv, $_gain1: `gold,${100 + 5 * lv}`, $_gain2: `coin,${10_000 * lv}` })),
);

/** Number of days for which a VIP fund has rewards. */
const DAYS = 30;
/** Effect around the rewards of every fifth day. */
const FIFTH_DAY_EFFECT = 'diamond_orange1';
/** Worth of the daily reward as a share of the fund's price, 0 to 1: on a usual day, and on every fifth day. */
const DAILY_SHARE = { usual: 0.08, fifth: 0.25 };
/** Goods that the two VIP funds give, in a cycle of five days. */
const kinds: readonly (readonly (number | string)[])[] = [
  ['gold', 'hero_exp', 'gold', 40_000_021, 'gold'],
  ['gold', 40_000_022, 'gold', 40_000_032, 40_000_001],
];
/** Days whose rewards are shown on the fund's page. */
const VISIBLE_DAYS = [1, 5, 10, 20, 30];
export const vipRewards = block(
  FundVIPCvo,
  kinds.flatMap((cycle, type) =>
    Array.from({ length: DAYS }, (_, i) => {
      const id = i + 1;
      const isFifth = id % 5 === 0;
      const worth = fundOffers.rows[type + 1].$_gold * (isFifth ? DAILY_SHARE.fifth : DAILY_SHARE.usual);
      return {
        $_type: type + 1,
        id,
        $_gains: goods(worth, cycle[i % cycle.length]),
        $_isShown: VISIBLE_DAYS.includes(id) ? 1 : 0,
        $_effect: isFifth ? FIFTH_DAY_EFFECT : '',
      };
    }),
  ),
);

/**
 * First and last server day on which the client recommends a VIP fund when the player claims the reward of a month
 * card.
 */
export const OFFER_DAYS = [2, 30] as const;
/** Free reward of the growth fund. */
export const FREE_REWARD = 'gold,50|item,40000001,1';
/**
 * The rows are explained at `FundConditionDicCVO`. The growth fund is not recommended to players below level 20,
 * because they should see smaller offers first.
 */
export const conditions = block(
  LabelCVO,
  ['20,40', '41,100', '100', '300', '1', '1', FREE_REWARD, OFFER_DAYS.join()].map(($_valueStr, i) => ({
    id: i + 1,
    $_valueStr,
  })),
);

import { FkgwcDisCountCVO, FkgwcPoolCVO, FkgwcResCVO } from '../../../../src/activity/packs/cart/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { periods } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { heroFragment } from '../../../content/ids';
import { block } from '../../../tables/write';

/** The items for sale, with price in diamonds and purchase limit. Each item is worth at least its price. */
const pool: readonly (readonly [price: number, limit: number, gain: string])[] = [
  [100, 20, 'item,40000001,1'],
  [150, 10, 'item,40000002,1'],
  [100, 20, goods(120, 'hero_exp')],
  [50, 20, goods(60, 'coin')],
  [180, 10, 'item,40000022,10'],
  [380, 5, `item,${heroFragment(209)},10`],
  [18, 10, 'item,40000081,1'],
  [90, 10, 'item,40000061,10'],
  [90, 10, 'item,40000032,10'],
  [90, 10, 'item,40000042,10'],
];
/** Discount tiers, each with the minimum total and the discount in diamonds. The highest discount is 30 percent. */
const tiers = [
  [0, 0],
  [500, 50],
  [1000, 150],
  [3000, 600],
  [6000, 1500],
  [12_000, 3600],
] as const;
const DISCOUNT_GROUP = 1;
/** Highest number that the column can hold. */
const NO_MAXIMUM = 2 ** 31 - 1;

export const activities = block(
  FkgwcResCVO,
  periods('cart').map(({ n, first, last, hub }) => ({
    id: n,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_disCountId: DISCOUNT_GROUP,
    $_poolid: n,
    $_viewIndex: hub,
  })),
);
export const discounts = block(
  FkgwcDisCountCVO,
  tiers.map(([$_min, $_reduce], i) => ({
    $_disGroupCountId: DISCOUNT_GROUP,
    $_min,
    $_reduce,
    $_max: (tiers[i + 1]?.[0] ?? NO_MAXIMUM + 1) - 1,
  })),
);
/** The items have other ids in each period of the event, so the purchase counts never have to be reset. */
export const pools = block(
  FkgwcPoolCVO,
  periods('cart').flatMap(({ n }) =>
    pool.map(([price, $_limit, $_gain], i) => ({
      $_groupid: n,
      $_itemid: 100 * n + i + 1,
      $_limit,
      $_loss: `gold,${price}`,
      $_gain,
    })),
  ),
);

import { FkgwcDisCountCVO, FkgwcPoolCVO, FkgwcResCVO } from '../../../../src/activity/packs/cart/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { periods } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { heroFragment } from '../../../content/ids';
import { block } from '../../../tables/write';

/** Price in diamonds, purchase limit and item. Each item is worth somewhat more than its price. */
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
/** Minimum total and discount of each tier, up to 30 percent. */
const tiers = [
  [0, 0],
  [500, 50],
  [1000, 150],
  [3000, 600],
  [6000, 1500],
  [12_000, 3600],
] as const;
const DISCOUNT = 1;
const NO_END = 2 ** 31 - 1;

export const activities = block(
  FkgwcResCVO,
  periods('cart').map(({ n, first, last, hub }) => ({
    id: n,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_disCountId: DISCOUNT,
    $_poolid: n,
    $_viewIndex: hub,
  })),
);
export const discounts = block(
  FkgwcDisCountCVO,
  tiers.map(([$_min, $_reduce], i) => ({
    $_disGroupCountId: DISCOUNT,
    $_min,
    $_reduce,
    $_max: (tiers[i + 1]?.[0] ?? NO_END + 1) - 1,
  })),
);
/** Each event run has items with their own ids, so purchase counts never have to be reset. */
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

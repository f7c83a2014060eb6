import { PaimaiCVO, PaimaiGuildDropCVO, PaimaiLabel, PaimaiLabelCVO } from '../../../src/guild/auction/tables';
import { findGood, roundToTwoDigits } from '../../content/goods';
import { heroFragment } from '../../content/ids';
import { block } from '../../tables/write';
import { treasuresOf } from '../boss/treasures';

/** An item and its number. */
export type Ware = readonly [item: number, count: number];

const BEST_GUILD = 10;
/** All items that can be auctioned. If a feature lets guilds win other items, add them here. */
const wares: readonly Ware[] = [
  ...treasuresOf(BEST_GUILD),
  [40_000_021, 50],
  [40_000_042, 20],
  [40_000_052, 20],
  [40_000_061, 20],
  [heroFragment(108), 10],
];

/**
 * Number of bidding steps from the starting price to the fixed price, and the fixed price as a part of the usual price
 * in shops.
 */
const STEPS = 15;
const SHARE = 0.6;
const MIN_STEPS = { GUILD: 5, SERVER: 7 };
export const lots = block(
  PaimaiCVO,
  wares.map(([item, count], i) => {
    const step = Math.max(1, roundToTwoDigits((SHARE * (findGood(item)?.worth ?? 0) * count) / STEPS));
    const price = (steps: number) => `gold,${steps * step}`;
    return {
      id: i + 1,
      $_item: `item,${item},${count}`,
      $_maxCost: price(STEPS),
      $_minCost: price(MIN_STEPS.GUILD),
      $_addOffset: price(1),
      $_maxCost2: price(STEPS),
      $_minCost2: price(MIN_STEPS.SERVER),
      $_addOffset2: price(1),
    };
  }),
);
/** Id of the row for an item; 0 if the table has none. */
export const lotFor = ([item, count]: Ware): number =>
  1 + wares.findIndex(([other, many]) => other === item && many === count);

export const labels = block(PaimaiLabelCVO, [
  { key: PaimaiLabel.ALERT, $_value: '8000' },
  { key: PaimaiLabel.EFFECT, $_value: 'paimai_open' },
]);

/** The more valuable a treasure is, the more members are needed. */
export const drops = block(PaimaiGuildDropCVO, [
  { id: 1, $_lv1: 1, $_lv2: 99, $_roleCnt1: 3, $_roleCnt2: 3, $_dropList: '1|2' },
  { id: 2, $_lv1: 1, $_lv2: 99, $_roleCnt1: 6, $_roleCnt2: 6, $_dropList: '1|2|3' },
  { id: 3, $_lv1: 4, $_lv2: 99, $_roleCnt1: 10, $_roleCnt2: 10, $_dropList: '1|2|3|4' },
  { id: 4, $_lv1: 8, $_lv2: 99, $_roleCnt1: 14, $_roleCnt2: 14, $_dropList: '1|2|3|4|5' },
]);
/** Number of members needed for each treasure. */
export function neededFor(level: number): number[] {
  const needed: number[] = [];
  for (const { $_lv1, $_lv2, $_roleCnt1, $_dropList } of drops.rows) {
    const { length } = $_dropList.split('|');
    while ($_lv1 <= level && level <= $_lv2 && needed.length < length) needed.push($_roleCnt1);
  }
  return needed;
}

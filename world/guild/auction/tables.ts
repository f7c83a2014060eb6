import { PaimaiCVO, PaimaiGuildDropCVO, PaimaiLabel, PaimaiLabelCVO } from '../../../src/guild/auction/tables';
import { findGood, roundToTwoDigits } from '../../content/goods';
import { heroFragment } from '../../content/ids';
import { block } from '../../tables/write';
import { treasuresOf } from '../boss/treasures';

/** An item, and how many of it are sold together. */
export type Ware = readonly [item: number, count: number];

/** Guild level at which the boss leaves all of his treasures. */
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

/** A player who offers the fixed price gets the item at once. The fixed price is this share of its worth. */
const FIXED_PRICE_SHARE = 0.6;
/** A step is the minimum difference between two bids. The fixed price is this many steps. */
const FIXED_PRICE_STEPS = 15;
/** Starting prices in steps. */
const STARTING_PRICE_STEPS = { GUILD: 5, SERVER: 7 };
/** Prices of all items that can be auctioned. */
export const itemPrices = block(
  PaimaiCVO,
  wares.map(([item, count], i) => {
    const step = Math.max(
      1,
      roundToTwoDigits((FIXED_PRICE_SHARE * (findGood(item)?.worth ?? 0) * count) / FIXED_PRICE_STEPS),
    );
    const price = (steps: number) => `gold,${steps * step}`;
    return {
      id: i + 1,
      $_item: `item,${item},${count}`,
      $_maxCost: price(FIXED_PRICE_STEPS),
      $_minCost: price(STARTING_PRICE_STEPS.GUILD),
      $_addOffset: price(1),
      $_maxCost2: price(FIXED_PRICE_STEPS),
      $_minCost2: price(STARTING_PRICE_STEPS.SERVER),
      $_addOffset2: price(1),
    };
  }),
);
/** Returns the id of the row with the prices of an item, or 0 if there is none. */
export const rowIdFor = ([item, count]: Ware): number =>
  1 + wares.findIndex(([other, many]) => other === item && many === count);

export const labels = block(PaimaiLabelCVO, [
  { key: PaimaiLabel.ALERT, $_value: '8000' },
  { key: PaimaiLabel.EFFECT, $_value: 'paimai_open' },
]);

/** More valuable treasures are only auctioned if more members have fought the boss. */
export const drops = block(PaimaiGuildDropCVO, [
  { id: 1, $_lv1: 1, $_lv2: 99, $_roleCnt1: 3, $_roleCnt2: 3, $_dropList: '1|2' },
  { id: 2, $_lv1: 1, $_lv2: 99, $_roleCnt1: 6, $_roleCnt2: 6, $_dropList: '1|2|3' },
  { id: 3, $_lv1: 4, $_lv2: 99, $_roleCnt1: 10, $_roleCnt2: 10, $_dropList: '1|2|3|4' },
  { id: 4, $_lv1: 8, $_lv2: 99, $_roleCnt1: 14, $_roleCnt2: 14, $_dropList: '1|2|3|4|5' },
]);
/** Returns, for each treasure, how many members must have fought the boss before it can be auctioned. */
export function neededFor(guildLevel: number): number[] {
  const needed: number[] = [];
  for (const { $_lv1, $_lv2, $_roleCnt1, $_dropList } of drops.rows) {
    if (guildLevel < $_lv1 || guildLevel > $_lv2) continue;
    const { length } = $_dropList.split('|');
    while (needed.length < length) needed.push($_roleCnt1);
  }
  return needed;
}

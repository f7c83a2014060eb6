import { DailyChargeCVO } from '../../../src/charge/daily/tables';
import { goods } from '../../content/goods';
import { block } from '../../tables/write';

/** Diamonds that a player must recharge in a day for each gift. */
const requiredDiamonds = [60, 300, 980, 1980];
/**
 * Sets of gifts: first and last day on which a set is available (1 is the opening day of the server), and its goods.
 */
const sets: readonly (readonly [days: string, ...kinds: (number | string)[]])[] = [
  ['1,7', 40_000_001, 40_000_021, 'coin'],
  ['8,30', 40_000_001, 40_000_031, 'hero_exp'],
  ['31,', 40_000_002, 40_000_032, 40_000_022, 'coin'],
];

export const dailyRows = block(
  DailyChargeCVO,
  sets.flatMap(([$_time, ...kinds], set) =>
    requiredDiamonds.map(($_charge, i) => ({
      id: set + 1,
      $_giftId: i + 1,
      $_charge,
      $_time,
      $_backRes: `mrsc_back_${i + 1}`,
      $_gain: goods(100 + 0.8 * $_charge, ...kinds),
      $_gainEff: i > 1 ? 'diamond_orange1' : '',
    })),
  ),
);
/** Returns the id of the set for a server day. */
export function setOf(day: number): number {
  const row = dailyRows.rows.find(({ $_time }) => {
    const [first, last] = $_time.split(',').map(Number);
    return day >= first && (!last || day <= last);
  });
  return row?.id ?? 0;
}

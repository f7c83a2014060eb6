import { ZhuanshiKhCVO, ZhuanshiKhLossCVO } from '../../../src/charge/carnival/tables';
import { periods } from '../../content/calendar';
import { block } from '../../tables/write';

/** Id of the only group of spins. */
const GROUP = 1;
/** For each spin: amount that must be recharged on the same day, cost, and maximum win, all in diamonds. */
const spins = [
  [0, 20, 60],
  // Even the cheapest offer unlocks this spin.
  [10, 60, 180],
  [300, 200, 600],
  [680, 500, 1500],
  [1280, 1000, 3000],
  [1980, 1500, 4500],
  [3280, 2500, 7500],
  [6480, 5000, 15_000],
] as const;

export const carnivals = block(
  ZhuanshiKhCVO,
  periods('carnival').map(({ n, hub }) => ({ id: n, $_lossId: GROUP, $_info: hub })),
);
export const carnivalSpins = block(
  ZhuanshiKhLossCVO,
  spins.map(([$_chargeGold, cost, $_showGold], i) => ({
    id: GROUP,
    $_count: i + 1,
    $_chargeGold,
    $_loss: `gold,${cost}`,
    $_showGold,
  })),
);

import {
  PayTableAwardCVO,
  PayTableResCVO,
  PayTableTaskEnumCVO,
  PayTableTaskInfoCVO,
} from '../../../../src/activity/draws/rechargewheel/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { periods } from '../../../content/calendar';
import { type Deed, deeds } from '../../../content/deeds';
import { goods } from '../../../content/goods';
import { heroItem } from '../../../content/ids';
import { block } from '../../../tables/write';
import type { Lot } from '../odds';

/** Id of the pool with the awards. All wheels use the same pool. */
const POOL = 1;

export const payWheels = block(
  PayTableResCVO,
  periods('rechargeWheel').map(({ n, first, last }) => ({
    $_id: n,
    $_lossItem: 'heart_stone,1',
    $_pool: POOL,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_bg: 'paytable_bg',
    $_icon: 'paytable_icon',
  })),
);

/**
 * The awards, clockwise from the top, then the one in the middle. The rate is the chance per 10,000, `count` says how
 * often a player can win the award. All tasks together give exactly as many stones as are needed to win every award.
 */
const awards: readonly (readonly [rate: number, count: number, gains: string])[] = [
  [300, 1, 'gold,1000'],
  [1200, 2, goods(150, 40_000_021)],
  [1100, 2, goods(200, 'coin')],
  [1000, 2, goods(200, 40_000_001)],
  [1100, 2, goods(150, 40_000_031)],
  [800, 1, goods(300, 40_000_002)],
  [1200, 2, goods(150, 'hero_exp')],
  [1100, 2, goods(200, 40_000_022)],
  [1100, 3, goods(200, 40_000_032)],
  [1000, 2, goods(200, 40_000_081)],
  [100, 1, `item,${heroItem(309)},1`],
];
export const payAwards = block(
  PayTableAwardCVO,
  awards.map(([$_rate, $_count, $_gains], i) => ({ $_pool_id: POOL, $_id: i + 1, $_count, $_gains, $_rate })),
);
export const payLots: readonly Lot[] = payAwards.rows.map(({ $_id, $_rate, $_count, $_gains }, i, { length }) => ({
  id: $_id,
  rate: $_rate,
  cap: $_count,
  gains: $_gains,
  isGrandPrize: i === 0 || i === length - 1,
}));

/** Types of tasks, each with the deed that it counts. */
const kinds = { 2: 'recharge', 6: 'spend' } satisfies Record<number, Deed>;
export const payKinds = block(
  PayTableTaskEnumCVO,
  Object.entries(kinds).map(([kind, deed]) => ({ $_type: Number(kind), $_desc: deeds[deed].text })),
);

export interface PayTask {
  id: number;
  kind: keyof typeof kinds;
  deed: Deed;
  needed: number;
  gains: string;
}
const tasks: readonly (readonly [kind: keyof typeof kinds, needed: number, stones: number])[] = [
  [2, 60, 1],
  [6, 500, 1],
  [2, 300, 1],
  [2, 980, 2],
  [6, 2000, 2],
  [2, 1980, 3],
  [2, 3280, 4],
  [2, 6480, 6],
];
export const payTasks: readonly PayTask[] = tasks.map(([kind, needed, stones], i) => ({
  id: i + 1,
  kind,
  deed: kinds[kind],
  needed,
  gains: `heart_stone,${stones}`,
}));
export const payTaskRows = block(
  PayTableTaskInfoCVO,
  periods('rechargeWheel').flatMap(({ n }) =>
    payTasks.map(({ id, kind, deed, needed, gains }) => ({
      $_actid: n,
      $_taskid: id,
      $_type: kind,
      $_cond: `${needed}`,
      $_gains: gains,
      $_link: deeds[deed].link,
    })),
  ),
);

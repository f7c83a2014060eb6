import {
  ZxjlBigAwardCVO,
  ZxjlCondCVO,
  ZxjlPoolCVO,
  ZxjlResCVO,
} from '../../../../src/activity/draws/onlinetime/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { periods } from '../../../content/calendar';
import { block } from '../../../tables/write';
import type { Lot } from '../odds';

const POOL = 1;
const MINUTE = 60;

/** Time online after which the player can break each small egg, in minutes per day. */
const minutes = [1, 5, 10, 20, 30, 45];
/** Rewards of the big egg. */
export const BIG_EGG_REWARD = 'item,40000001,1|item,40000022,2|coin,20000';

/** Chance of each rare reward in a small egg, per 10,000. */
export const RARE_RATE = 400;
/** Chance of each common reward in a small egg, per 10,000. */
export const USUAL_RATE = 1050;
/** The possible rewards of a small egg. */
export const lots: readonly Lot[] = [
  ...['item,40000001,1', 'item,40000081,1', 'item,40000022,3', 'item,40000061,5'].map(
    (gains) => [gains, RARE_RATE] as const,
  ),
  ...['item,40000021,2', 'item,40000031,2', 'item,40000041,2', 'item,40000051,2'].map(
    (gains) => [gains, USUAL_RATE] as const,
  ),
  ...['item,40000012,2', 'coin,10000', 'hero_exp,1000', 'gold,10'].map((gains) => [gains, USUAL_RATE] as const),
].map(([gains, rate], i) => ({ id: i + 1, gains, rate }));

/** The eggs of a day, in order. */
export const eggs = [
  ...minutes.map((m, i) => ({ $_onlyid: i + 1, $_cond: m * MINUTE, $_des: `今日在线${m}分钟` })),
  { $_onlyid: minutes.length + 1, $_cond: 0, $_des: '' },
];

const eventPeriods = periods('onlineTime');
const acts = block(
  ZxjlResCVO,
  eventPeriods.map(({ n, first, last }) => ({
    $_actid: n,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_poolid: POOL,
    $_mainicon: 'zxjl_icon',
    $_smallegg: 'zxjl_egg',
    $_bigegg0: 'zxjl_egg_big',
    $_bigegg1: 'zxjl_egg_broken',
  })),
);
const conds = block(
  ZxjlCondCVO,
  eventPeriods.flatMap(({ n }) => eggs.map((egg) => ({ $_actid: n, ...egg }))),
);
const pool = block(
  ZxjlPoolCVO,
  lots.map(({ gains, rate }) => ({
    $_poolid: POOL,
    $_gain: gains,
    $_eff: rate === RARE_RATE ? 'diamond_orange1' : '',
  })),
);
const bigAwards = block(ZxjlBigAwardCVO, [{ $_poolid: POOL, $_gain: BIG_EGG_REWARD, $_eff: 'diamond_orange1||' }]);

export const tables = { f_getZxjl: [acts, conds, pool, bigAwards] };

import { XyndResCVO, XyndRewardCVO } from '../../../../src/activity/draws/gashapon/tables';
import { GRAND_PRIZE } from '../../../../src/activity/draws/gashapon/XyndConst';
import { ActivityConst } from '../../../../src/activity/framework/ActivityConst';
import { GameConst } from '../../../../src/core/config/GameConst';
import { periods } from '../../../content/calendar';
import { heroes } from '../../../content/cast';
import { heroItem } from '../../../content/ids';
import { block } from '../../../tables/write';
import type { Lot } from '../odds';
import { CAPSULE } from '../tickets';

const POOL = 1;
/** Price of a draw in diamonds. */
const PRICE = 100;

/** The grand prizes from which the player chooses one. All are worth about the same. */
export const grandPrizes = [
  ...heroes.filter(({ quality }) => quality === 'SS').map(({ id }) => `item,${heroItem(id)},1`),
  'item,40000001,20',
  'item,40000002,13',
  'item,40000022,100',
  'item,40000061,200',
].map((gains, i) => ({ id: 101 + i, gains }));

/** Small prizes. The machine contains each of them once. */
const smallPrizes = [
  'item,40000001,1',
  'item,40000081,1',
  'item,40000022,3',
  'item,40000022,2',
  'item,40000032,5',
  'item,40000061,5',
  'item,40000062,5',
  'item,40000052,5',
  'item,40000042,5',
  'item,40000021,10',
  'item,40000031,10',
  'item,40000041,10',
  'item,40000051,10',
  'item,40000021,8',
  'item,40000031,8',
  'item,40000067,1',
  'item,40000068,2',
  'item,40000072,2',
  'coin,50000',
  'coin,40000',
  'hero_exp,5000',
  'hero_exp,4000',
  'qingbao,3000',
  'reward_coin,3000',
].map((gains, i) => ({ id: 1 + i, gains }));

/** Relative chances of the prizes in the machine: of the grand prize, and of each small prize. */
const WEIGHT = { grandPrize: 1, small: 10 };
/** Number of capsules in a full machine. */
export const CAPSULES = smallPrizes.length + 1;

/** Chance that the player draws a certain small prize before he draws the grand prize. */
const chanceBeforeGrandPrize = WEIGHT.small / (WEIGHT.small + WEIGHT.grandPrize);
/** Share of grand prizes among all draws. The player needs 1 / `grandPrizeRate` draws on average. */
export const grandPrizeRate = 1 / (1 + smallPrizes.length * chanceBeforeGrandPrize);
/** Share of a certain small prize among all draws. */
export const smallRate = chanceBeforeGrandPrize * grandPrizeRate;

/**
 * Returns the content of a full machine, given the id of the grand prize. Returns undefined if there is no such prize.
 */
export function lotsFor(chosen: number): Lot[] | undefined {
  const prize = grandPrizes.find(({ id }) => id === chosen);
  return (
    prize && [
      { ...prize, rate: WEIGHT.grandPrize, isGrandPrize: true },
      ...smallPrizes.map((lot) => ({ ...lot, rate: WEIGHT.small, cap: 1 })),
    ]
  );
}

export const acts = block(
  XyndResCVO,
  periods('gashapon').map(({ n, first, last }) => ({
    $_act_id: n,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_poolid: POOL,
    $_loss1: `gold,${PRICE}`,
    $_loss2: `item,${CAPSULE.id},1`,
    $_viewIndex: ActivityConst.$_PANEL_TITLE,
  })),
);
/** Colours of the capsules with small prizes. */
const COLORS = ['blue', 'pink', 'green', 'purple', 'red'];
const awards = block(XyndRewardCVO, [
  ...grandPrizes.map(({ id, gains }) => ({
    $_poolid: POOL,
    $_awardid: id,
    $_type: GRAND_PRIZE,
    $_gain: gains,
    $_eff: 'diamond_orange1',
    $_eggpic: 'xynd_egg_gold',
  })),
  ...smallPrizes.map(({ id, gains }) => ({
    $_poolid: POOL,
    $_awardid: id,
    $_type: 1,
    $_gain: gains,
    $_eggpic: `xynd_egg_${COLORS[id % COLORS.length]}`,
  })),
]);
export const tables = { f_getXynd: [acts, awards] };

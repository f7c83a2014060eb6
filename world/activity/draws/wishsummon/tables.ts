import { GRAND_PRIZE } from '../../../../src/activity/draws/wishsummon/HeartWishConst';
import {
  HeartWishAwardCVO,
  HeartWishCountCVO,
  HeartWishResCVO,
} from '../../../../src/activity/draws/wishsummon/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { FULL_RATE } from '../../../../src/core/config/rates';
import { periods } from '../../../content/calendar';
import { heroes } from '../../../content/cast';
import { heroItem, Owner, ownLink } from '../../../content/ids';
import { block } from '../../../tables/write';
import type { Lot } from '../odds';
import { WISH } from '../tickets';

const POOL = 1;
/** Link to the shop that sells tickets during the event. */
export const TICKET_SHOP = ownLink(Owner.DRAWS, 8);
/** Number of free draws per player during the event. */
export const FREE_DRAWS = 5;
/** Maximum number of draws that a player can pay with diamonds during the event. */
export const MAX_DIAMOND_DRAWS = 200;
export const TEN = 10;
/** Price of a draw in diamonds. */
const PRICE = 100;
/** Bonus for ten draws at once. */
export const TEN_DRAWS_BONUS = 'item,40000022,5';

/**
 * Grades of grand prizes (`$_sortindex`). `rate` is the chance of the chosen prize per 10,000. The player wins it
 * within `guarantee` draws.
 */
export const grades = [
  { grade: 3, rate: 100, guarantee: 120, name: 'SSS级英雄', qualities: ['SSS'] },
  { grade: 2, rate: 250, guarantee: 50, name: 'SSR、SS级英雄', qualities: ['SSR', 'SS'] },
] as const;
/** The award id of a grand prize is this number plus the id of the hero card. */
const GRAND_PRIZE_IDS = 100;
const grandPrizes = grades.flatMap(({ grade, qualities }) =>
  (qualities as readonly string[]).flatMap((quality) =>
    heroes.filter((hero) => hero.quality === quality).map(({ id }) => ({ id, grade, gains: `item,${heroItem(id)},1` })),
  ),
);

/** The other prizes. Their chances are per 10,000 draws that do not bring the grand prize. */
export const others: readonly (Lot & { isShown?: true })[] = (
  [
    ['item,40000001,1', 700, true],
    ['item,40000002,1', 400, true],
    ['item,40000081,1', 700, true],
    ['item,40000022,3', 1200, true],
    ['item,40000032,5', 1300, true],
    ['item,40000061,5', 1300, true],
    ['item,40000062,5', 1000, true],
    ['item,40000021,10', 1700],
    ['item,40000031,10', 1700],
  ] as const
).map(([gains, rate, isShown], i) => ({ id: i + 1, gains, rate, isShown }));

/** Returns the lots for a chosen grand prize, given its award id. Returns undefined if there is no such grand prize. */
export function lotsFor(chosen: number): { lots: Lot[]; guarantee: number } | undefined {
  const prize = grandPrizes.find(({ id }) => GRAND_PRIZE_IDS + id === chosen);
  const { rate, guarantee } = grades.find(({ grade }) => grade === prize?.grade) ?? {};
  if (!prize || !rate || !guarantee) return undefined;
  const otherLots = others.map((lot) => ({ ...lot, rate: lot.rate * (1 - rate / FULL_RATE) }));
  return { lots: [{ id: chosen, gains: prize.gains, rate, isGrandPrize: true }, ...otherLots], guarantee };
}

export const acts = block(
  HeartWishResCVO,
  periods('wish').map(({ n, first, last, hub }) => ({
    $_actid: n,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_poolid: POOL,
    $_freecount: FREE_DRAWS,
    $_zscount: MAX_DIAMOND_DRAWS,
    $_bizhong: 1,
    $_viewIndex: hub,
    $_loss1Item: `item,${WISH.id},1`,
    $_loss1Asset: `gold,${PRICE}`,
    $_loss2Item: `item,${WISH.id},${TEN}`,
    $_loss2Asset: `gold,${TEN * PRICE}`,
    $_link: TICKET_SHOP,
  })),
);
const awards = block(HeartWishAwardCVO, [
  ...grandPrizes.map(({ id, grade, gains }) => ({
    $_poolid: POOL,
    $_awardid: GRAND_PRIZE_IDS + id,
    $_type: GRAND_PRIZE,
    $_gain: gains,
    $_sortindex: grade,
    $_eff: grade === 3 ? 'diamond_orange1' : '',
  })),
  ...others.map(({ id, gains, isShown }) => ({
    $_poolid: POOL,
    $_awardid: id,
    $_type: 1,
    $_gain: gains,
    $_isshow: isShown ? 1 : 0,
  })),
]);
const [best, second] = grades;
const counts = block(HeartWishCountCVO, [
  { $_poolid: POOL, $_baodi_three: best.guarantee, $_baodi_two: second.guarantee, $_gain: TEN_DRAWS_BONUS },
]);
export const tables = { f_getxyzm: [acts, awards, counts] };

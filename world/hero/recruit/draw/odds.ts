import { FULL_RATE } from '../../../../src/core/config/rates';
import { DrawType } from '../../../../src/hero/recruit/draw/ZhaomuConst';
import { Camp, type Card, heroes, type Quality, qualities } from '../../../content/cast';
import { chanceWithGuarantee, pick } from '../../../content/pseudoRandom';

/** Chance of each quality, per 10,000. */
export type Odds = Readonly<Partial<Record<Quality, number>>>;
/** The best heroes have quality S or better, and begin with at least five stars. Pools can guarantee them. */
const isBest = (quality: Quality) => qualities[quality].star >= 5;

export const advancedOdds: Odds = Object.fromEntries(
  Object.entries(qualities).map(([quality, { draw }]) => [quality, draw]),
);
/** Odds of the pool whose draws cost friendship hearts. */
export const heartOdds: Odds = { C: 5500, B: 3800, A: 690, S: 10 };
const { C, ...betterOdds } = advancedOdds;
/**
 * Odds of the camp pools. These pools contain no heroes of quality C, because their draws cost more. The chance of C is
 * added to the chance of A.
 */
export const campOdds: Odds = { ...betterOdds, A: (C ?? 0) + (betterOdds.A ?? 0) };

const entries = (odds: Odds) => Object.entries(odds) as [Quality, number][];
const sumOfChances = (list: readonly (readonly [Quality, number])[]) =>
  list.reduce((sum, [, chance]) => sum + chance, 0);

/**
 * Returns the chance (0 to 1) that a draw brings one of the best heroes by luck. The chances in `odds` also include
 * heroes that the player gets through the guarantee. `guaranteedWithin` is the number of draws within which the player
 * is guaranteed one of the best heroes, or 0 if there is no guarantee.
 */
export const chanceOfBest = (odds: Odds, guaranteedWithin: number): number =>
  chanceWithGuarantee(sumOfChances(entries(odds).filter(([quality]) => isBest(quality))) / FULL_RATE, guaranteedWithin);

/**
 * Draws a hero of this camp (0 for all camps). `wantsBest` tells whether he is one of the best heroes. `drawnBefore`
 * are the previous heroes of the same draw of ten. Heroes who occur least often there are preferred.
 */
export function drawHero(
  random: () => number,
  odds: Odds,
  wantsBest: boolean,
  camp: number,
  drawnBefore: readonly Card[] = [],
): Card {
  const possible = entries(odds).filter(([quality]) => isBest(quality) === wantsBest);
  let remaining = random() * sumOfChances(possible);
  const [quality] =
    possible.find(([, chance]) => {
      remaining -= chance;
      return remaining < 0;
    }) ?? possible[0];
  const cards = heroes.filter((card) => card.quality === quality && (!camp || card.camp === camp));
  const countOf = (card: Card) => drawnBefore.filter((other) => other === card).length;
  const lowestCount = Math.min(...cards.map(countOf));
  const rarest = cards.filter((card) => countOf(card) === lowestCount);
  return pick(rarest, random());
}

interface Prices {
  $_loss1Item: string;
  $_loss1Asset: string;
  $_loss2Item: string;
  $_loss2Asset: string;
  $_loss2Item2: string;
}
/** Returns the price of a draw. `type` is one of `DrawType`; free draws have no price. */
export function priceOf(pool: Prices, type: number): string | undefined {
  const prices: Record<number, string> = {
    [DrawType.ONE_ITEM]: pool.$_loss1Item,
    [DrawType.ONE_MONEY]: pool.$_loss1Asset,
    [DrawType.TEN_ITEM]: pool.$_loss2Item,
    [DrawType.TEN_MONEY]: pool.$_loss2Asset,
    [DrawType.TEN_VOUCHER]: pool.$_loss2Item2,
  };
  return prices[type];
}

export const CAMPS = [Camp.DAWN, Camp.NIGHT, Camp.CHAOS] as const;

/** The client shows six stars as one red star, seven stars as two, and so on. The text explains that. */
const starsOf = (star: number): string => (star > 5 ? `${star}星，即${star - 5}颗红星` : `${star}星`);
/** Returns a text for the player with one line for each quality, such as "S级（5星） 3.5%". */
export const describeOdds = (odds: Odds): string =>
  entries(odds)
    .reverse()
    .map(([quality, chance]) => `${quality}级（${starsOf(qualities[quality].star)}） ${chance / 100}%`)
    .join('<br/>');

import { FULL_RATE } from '../../../../src/core/config/rates';
import { DrawType } from '../../../../src/hero/recruit/draw/ZhaomuConst';
import { Camp, type Card, heroes, type Quality, qualities } from '../../../content/cast';
import { chanceWithGuarantee } from '../../../content/pseudoRandom';

/** Share of each quality per 10,000 draws. Pools can guarantee heroes with five or more initial stars. */
export type Odds = Readonly<Partial<Record<Quality, number>>>;
const isBest = (quality: Quality) => qualities[quality].star >= 5;

export const advancedOdds: Odds = Object.fromEntries(
  Object.entries(qualities).map(([quality, { draw }]) => [quality, draw]),
);
export const heartOdds: Odds = { C: 5500, B: 3800, A: 690, S: 10 };

const entries = (odds: Odds) => Object.entries(odds) as [Quality, number][];
const sum = (list: readonly (readonly [Quality, number])[]) => list.reduce((all, [, share]) => all + share, 0);

/**
 * Returns the chance of each draw for one of the best heroes. It is lower than in `odds`, because the guaranteed heroes
 * are added. Together, both match the odds.
 */
export const chanceOfBest = (odds: Odds, promise: number): number =>
  chanceWithGuarantee(sum(entries(odds).filter(([quality]) => isBest(quality))) / FULL_RATE, promise);

/**
 * Draws a hero of the camp (0 for all camps). Among heroes of the same quality, prefers those that occur least often in
 * `beside`, which contains the earlier heroes of the same draw.
 */
export function drawHero(
  random: () => number,
  odds: Odds,
  best: boolean,
  camp: number,
  beside: readonly Card[] = [],
): Card {
  const among = entries(odds).filter(([quality]) => isBest(quality) === best);
  let rest = random() * sum(among);
  const [quality] =
    among.find(([, share]) => {
      rest -= share;
      return rest < 0;
    }) ?? among[0];
  const all = heroes.filter((card) => card.quality === quality && (!camp || card.camp === camp));
  const timesOf = (card: Card) => beside.filter((other) => other === card).length;
  const fewest = Math.min(...all.map(timesOf));
  const cards = all.filter((card) => timesOf(card) === fewest);
  return cards[Math.floor(random() * cards.length)];
}

interface Prices {
  $_loss1Item: string;
  $_loss1Asset: string;
  $_loss2Item: string;
  $_loss2Asset: string;
  $_loss2Item2: string;
}
/** Returns the price of a draw of this type, undefined if it is free. */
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

/** The cards show more than five stars as red stars, counted from one again. */
const starsOf = (star: number): string => (star > 5 ? `${star}星，即${star - 5}颗红星` : `${star}星`);
/** Returns the text for the player, such as "S级（5星） 3.5%". */
export const describeOdds = (odds: Odds): string =>
  entries(odds)
    .reverse()
    .map(([quality, share]) => `${quality}级（${starsOf(qualities[quality].star)}） ${share / 100}%`)
    .join('<br/>');

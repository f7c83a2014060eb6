import { DrawType } from '../../../../src/hero/recruit/draw/ZhaomuConst';
import { Camp, type Card, heroes, type Quality, qualities } from '../../../content/cast';
import { chanceBefore } from '../../../content/chance';

/** How many of 10,000 heroes have each quality. The best ones are those that a pool can promise. */
export type Odds = Readonly<Partial<Record<Quality, number>>>;
const WHOLE = 10_000;
const isBest = (quality: Quality) => qualities[quality].star >= 5;

export const advanced: Odds = Object.fromEntries(
  Object.entries(qualities).map(([quality, { draw }]) => [quality, draw]),
);
export const ofHearts: Odds = { C: 5500, B: 3800, A: 690, S: 10 };

const entries = (odds: Odds) => Object.entries(odds) as [Quality, number][];
const sum = (list: readonly (readonly [Quality, number])[]) => list.reduce((all, [, share]) => all + share, 0);

/** The chance of a draw to bring one of the best, for a pool that promises one after so many without. */
export const chanceOfBest = (odds: Odds, promise: number): number =>
  chanceBefore(sum(entries(odds).filter(([quality]) => isBest(quality))) / WHOLE, promise);

/** A hero of any camp, for 0, or of that one. Who comes `beside` others is one whom they have least often among them. */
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
  const least = Math.min(...all.map(timesOf));
  const cards = all.filter((card) => timesOf(card) === least);
  return cards[Math.floor(random() * cards.length)];
}

interface Prices {
  $_loss1Item: string;
  $_loss1Asset: string;
  $_loss2Item: string;
  $_loss2Asset: string;
  $_loss2Item2: string;
}
/** What a draw of that type costs, none for one that is free. */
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

/** As they are drawn: from the sixth on red ones count anew. */
const starsOf = (star: number): string => (star > 5 ? `${star}星，即${star - 5}颗红星` : `${star}星`);
/** For the player: "S级（5星） 3.5%". */
export const stated = (odds: Odds): string =>
  entries(odds)
    .reverse()
    .map(([quality, share]) => `${quality}级（${starsOf(qualities[quality].star)}） ${share / 100}%`)
    .join('<br/>');

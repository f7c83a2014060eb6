import { expect, it } from 'vitest';
import { randomFrom } from '../../server/GameServer';
import { cardsLeft } from './flip/server';
import { describeOdds, drawLot, type Lot, noDraws } from './odds';
import { payLots } from './rechargewheel/tables';
import { GUARANTEED_AFTER, lotsOf, wheelsOf } from './wheel/tables';

const DRAWS = 100_000;

it.each<[string, readonly Lot[], guarantee: number, isAnew: boolean]>([
  ['the first lucky wheel', lotsOf(wheelsOf(1)[0]), GUARANTEED_AFTER, false],
  ['the second lucky wheel', lotsOf(wheelsOf(1)[1]), GUARANTEED_AFTER, false],
  ['a new recharge wheel', payLots, 0, true],
  ['a new board of cards', cardsLeft(1, '', []), 0, true],
])('%s draws by the published rates and keeps its guarantee', (_, lots, guarantee, isAnew) => {
  const random = randomFrom(7);
  const counts = new Map<Lot, number>();
  let drawn = noDraws();
  let longest = 0;
  for (let i = 0; i < DRAWS; i++) {
    if (isAnew) drawn = noDraws();
    const lot = drawLot(random, lots, drawn, guarantee);
    if (lot) counts.set(lot, (counts.get(lot) ?? 0) + 1);
    longest = Math.max(longest, drawn.since + 1);
  }
  const percents = [...describeOdds(lots).matchAll(/ ([\d.]+)%/g)].map(([, percent]) => Number(percent));
  expect(percents).toHaveLength(lots.length);
  expect(percents.reduce((sum, percent) => sum + percent, 0)).toBeCloseTo(100, 0);
  for (const [i, lot] of lots.entries()) {
    const percent = ((counts.get(lot) ?? 0) / DRAWS) * 100;
    expect(Math.abs(percent - percents[i]), `${lot.gains}`).toBeLessThan(0.5);
  }
  if (guarantee) expect(longest).toBe(guarantee);
});

it('the recharge wheel awards everything it contains, each award as often as its limit', () => {
  const drawn = noDraws();
  const all = payLots.reduce((sum, { cap = 0 }) => sum + cap, 0);
  for (let i = 0; i < all; i++) drawLot(randomFrom(i), payLots, drawn);
  expect(drawn.won).toEqual(Object.fromEntries(payLots.map(({ id, cap }) => [id, cap])));
  expect(drawLot(Math.random, payLots, drawn)).toBeUndefined();
});

import { expect, it } from 'vitest';
import { randomFrom } from '../../server/GameServer';
import { cardsLeft } from './flip/server';
import { describeOdds, drawLot, type Lot, noDraws } from './odds';
import { payLots } from './rechargewheel/tables';
import { GUARANTEED_AFTER, lotsOf, wheelsOf } from './wheel/tables';

const DRAWS = 100_000;

// If `isAlwaysNew` is true, each draw is the first one on a new wheel or board.
it.each<[string, readonly Lot[], guarantee: number, isAlwaysNew: boolean]>([
  ['the first lucky wheel', lotsOf(wheelsOf(1)[0]), GUARANTEED_AFTER, false],
  ['the second lucky wheel', lotsOf(wheelsOf(1)[1]), GUARANTEED_AFTER, false],
  ['a new recharge wheel', payLots, 0, true],
  ['a new board of cards', cardsLeft(1, '', []), 0, true],
])('%s awards its prizes with the published chances', (_, lots, guarantee, isAlwaysNew) => {
  const random = randomFrom(7);
  const counts = new Map<Lot, number>();
  let history = noDraws();
  let longestWait = 0;
  for (let i = 0; i < DRAWS; i++) {
    if (isAlwaysNew) history = noDraws();
    const lot = drawLot(random, lots, history, guarantee);
    if (lot) counts.set(lot, (counts.get(lot) ?? 0) + 1);
    longestWait = Math.max(longestWait, history.since + 1);
  }
  const percents = [...describeOdds(lots).matchAll(/ ([\d.]+)%/g)].map(([, percent]) => Number(percent));
  expect(percents).toHaveLength(lots.length);
  expect(percents.reduce((sum, percent) => sum + percent, 0)).toBeCloseTo(100, 0);
  for (const [i, lot] of lots.entries()) {
    const percent = ((counts.get(lot) ?? 0) / DRAWS) * 100;
    expect(Math.abs(percent - percents[i]), `${lot.gains}`).toBeLessThan(0.5);
  }
  if (guarantee) expect(longestWait).toBe(guarantee);
});

it('a player can win each award of the recharge wheel exactly as often as its limit allows', () => {
  const history = noDraws();
  const limit = payLots.reduce((sum, { cap = 0 }) => sum + cap, 0);
  for (let i = 0; i < limit; i++) drawLot(randomFrom(i), payLots, history);
  expect(history.won).toEqual(Object.fromEntries(payLots.map(({ id, cap }) => [id, cap])));
  expect(drawLot(Math.random, payLots, history)).toBeUndefined();
});

import { expect, it } from 'vitest';
import { FULL_RATE } from '../../../src/core/config/rates';
import { randomFrom } from '../../server/GameServer';
import { CAPSULES, lotsFor as capsules, grandPrizeRate, smallRate } from './gashapon/tables';
import { drawLot, noDraws } from './odds';
import { nextRate } from './wishingpool/server';
import { HIGHER_RATE_CHANCE, higherRates } from './wishingpool/tables';
import { grades, others, lotsFor as wishes } from './wishsummon/tables';

const DRAWS = 100_000;
/** Maximum difference between a measured frequency and the chance on the screen (0 to 1). */
const MAX_DIFFERENCE = 0.0033;

it.each([
  [211, grades[0]],
  [210, grades[1]],
])(
  'a wish summon for grand prize %i awards each prize as often as the screen states',
  (chosen, { rate, guarantee }) => {
    const random = randomFrom(5);
    const history = noDraws();
    const { lots = [] } = wishes(chosen) ?? {};
    const counts = new Map<number, number>();
    let longestWait = 0;
    for (let i = 0; i < DRAWS; i++) {
      const id = drawLot(random, lots, history, guarantee)?.id ?? 0;
      counts.set(id, (counts.get(id) ?? 0) + 1);
      longestWait = Math.max(longestWait, history.since + 1);
    }
    const grandPrize = counts.get(chosen) ?? 0;
    expect(Math.abs(grandPrize / DRAWS - rate / FULL_RATE)).toBeLessThan(MAX_DIFFERENCE);
    for (const { id, rate } of others) {
      expect(Math.abs((counts.get(id) ?? 0) / (DRAWS - grandPrize) - rate / FULL_RATE), `${id}`).toBeLessThan(
        MAX_DIFFERENCE,
      );
    }
    expect(longestWait).toBe(guarantee);
  },
);

it('the capsule machine draws each prize as often as the screen states', () => {
  const random = randomFrom(6);
  let history = noDraws();
  let longestWait = 0;
  const lots = capsules(101) ?? [];
  const counts = new Map<number, number>();
  for (let i = 0; i < DRAWS; i++) {
    const lot = drawLot(random, lots, history);
    counts.set(lot?.id ?? 0, (counts.get(lot?.id ?? 0) ?? 0) + 1);
    longestWait = Math.max(longestWait, history.since + 1);
    if (lot?.isGrandPrize) history = noDraws();
  }
  expect(longestWait).toBe(CAPSULES);
  expect(counts.size).toBe(CAPSULES);
  for (const [id, count] of counts)
    expect(Math.abs(count / DRAWS - (id === 101 ? grandPrizeRate : smallRate)), `${id}`).toBeLessThan(MAX_DIFFERENCE);
});

it('wishes at the wishing pool bring extra coins as often as the screen states', () => {
  const random = randomFrom(7);
  const rates = Array.from({ length: DRAWS }, () => nextRate(random));
  const lucky = rates.filter((rate) => rate > FULL_RATE);
  expect(Math.abs(lucky.length / DRAWS - HIGHER_RATE_CHANCE / FULL_RATE)).toBeLessThan(MAX_DIFFERENCE);
  for (const [higherRate, chance] of higherRates) {
    const frequency = lucky.filter((rate) => rate === higherRate).length / lucky.length;
    expect(Math.abs(frequency - chance / FULL_RATE), `${higherRate}`).toBeLessThan(0.01);
  }
});

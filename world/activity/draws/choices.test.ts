import { expect, it } from 'vitest';
import { randomFrom } from '../../server/GameServer';
import { CAPSULES, lotsFor as capsules, grandPrizeRate, smallRate } from './gashapon/tables';
import { drawLot, noDraws } from './odds';
import { nextRate } from './wishingpool/server';
import { HIGHER_RATE_CHANCE, higherRates } from './wishingpool/tables';
import { others, tiers, lotsFor as wishes } from './wishsummon/tables';

const DRAWS = 100_000;
/** Maximum difference between a measured frequency and the chance on the screen (0 to 1). */
const NEAR = 0.0033;

it.each([
  [211, tiers[0]],
  [210, tiers[1]],
])('wish summon %i wins each prize as often as the screen states', (chosen, { rate, guarantee }) => {
  const random = randomFrom(5);
  const drawn = noDraws();
  const { lots = [] } = wishes(chosen) ?? {};
  const counts = new Map<number, number>();
  let longest = 0;
  for (let i = 0; i < DRAWS; i++) {
    const id = drawLot(random, lots, drawn, guarantee)?.id ?? 0;
    counts.set(id, (counts.get(id) ?? 0) + 1);
    longest = Math.max(longest, drawn.since + 1);
  }
  const grandPrize = counts.get(chosen) ?? 0;
  expect(Math.abs(grandPrize / DRAWS - rate / 10_000)).toBeLessThan(NEAR);
  for (const { id, rate } of others) {
    expect(Math.abs((counts.get(id) ?? 0) / (DRAWS - grandPrize) - rate / 10_000), `${id}`).toBeLessThan(NEAR);
  }
  expect(longest).toBe(guarantee);
});

it('the capsule machine draws each prize as often as the screen states', () => {
  const random = randomFrom(6);
  let drawn = noDraws();
  let longest = 0;
  const lots = capsules(101) ?? [];
  const counts = new Map<number, number>();
  for (let i = 0; i < DRAWS; i++) {
    const lot = drawLot(random, lots, drawn);
    counts.set(lot?.id ?? 0, (counts.get(lot?.id ?? 0) ?? 0) + 1);
    longest = Math.max(longest, drawn.since + 1);
    if (lot?.isGrandPrize) drawn = noDraws();
  }
  expect(longest).toBe(CAPSULES);
  expect(counts.size).toBe(CAPSULES);
  for (const [id, count] of counts)
    expect(Math.abs(count / DRAWS - (id === 101 ? grandPrizeRate : smallRate)), `${id}`).toBeLessThan(NEAR);
});

it('wishes at the pool bring more as often as stated', () => {
  const random = randomFrom(7);
  const rates = Array.from({ length: DRAWS }, () => nextRate(random));
  const lucky = rates.filter((rate) => rate > 10_000);
  expect(Math.abs(lucky.length / DRAWS - HIGHER_RATE_CHANCE / 10_000)).toBeLessThan(NEAR);
  for (const [rate, share] of higherRates) {
    const part = lucky.filter((one) => one === rate).length / lucky.length;
    expect(Math.abs(part - share / 10_000), `${rate}`).toBeLessThan(0.01);
  }
});

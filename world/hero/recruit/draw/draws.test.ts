/*
 * Simulates many draws with `drawFrom` and a fixed seed, so that each run sees the same heroes.
 * Checks the odds, the camp, the guarantee and the spread of heroes within a draw of ten.
 * `drawFrom` updates the `draws` object passed to it, which carries the state from one draw to the
 * next.
 */
import { expect, it } from 'vitest';
import { type Card, heroes, type Quality, qualities } from '../../../content/cast';
import { randomFrom } from '../../../server/GameServer';
import { drawFrom } from './server';
import { oddsOf, pools } from './tables';

const DRAWS = 100_000;

it('heroes of each quality are drawn with the odds that the player is told', () => {
  const random = randomFrom(7);
  for (const pool of pools.rows) {
    // A total of 10 skips the fixed first hero and the doubled chances, which would distort the
    // counts.
    const draws = { free: 0, tenFree: 0, freeAt: 0, total: 10, sinceBest: 0 };
    const counts: Partial<Record<Quality, number>> = {};
    let longestWait = 0;
    for (let i = 0; i < DRAWS; i++) {
      const { quality, camp } = drawFrom(random, pool, draws);
      counts[quality] = (counts[quality] ?? 0) + 1;
      // `sinceBest` is 0 after one of the best heroes. After 49 others it is 49, so the next draw,
      // the 50th, must bring one.
      longestWait = Math.max(longestWait, draws.sinceBest + 1);
      if (pool.$_camp && camp !== pool.$_camp) throw new Error(`pool ${pool.id} has drawn a hero of camp ${camp}`);
    }
    for (const quality of Object.keys(qualities) as Quality[]) {
      const chance = oddsOf(pool)[quality] ?? 0;
      const percent = ((counts[quality] ?? 0) / DRAWS) * 100;
      // Chances are per 10,000, so 690 becomes 6.9 percent.
      expect(Math.abs(percent - chance / 100), `${quality} in pool ${pool.id}`).toBeLessThan(0.5);
    }
    if (pool.$_baodiCnt) expect(longestWait).toBe(pool.$_baodiCnt);
  }
});

it('a draw of ten repeats a hero only after all other heroes of his quality have been drawn', () => {
  const random = randomFrom(7);
  const draws = { free: 0, tenFree: 0, freeAt: 0, total: 10, sinceBest: 0 };
  for (let i = 0; i < 200; i++) {
    const cards: Card[] = [];
    while (cards.length < 10) cards.push(drawFrom(random, pools.rows[0], draws, cards));
    const common = heroes.filter(({ quality }) => quality === 'C');
    const counts = common.map((hero) => cards.filter((card) => card === hero).length);
    expect(Math.max(...counts) - Math.min(...counts)).toBeLessThan(2);
  }
});

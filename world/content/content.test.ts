import { expect, it } from 'vitest';
import { bosses, card, heroes, monsters, partners } from './cast';
import { checkpoint, enemiesOfWave, power, share, usualProgress } from './curve';
import { allGoods, equipment, findGood, good, goods, registerGoods, worth } from './goods';
import { heroFragment, LAST_CHECKPOINT, Owner, ownItem } from './ids';

it('gives each card its own name, figure and look', () => {
  const cards = [...heroes, ...monsters, ...bosses];
  for (const part of ['name', 'figure'] as const) expect(new Set(cards.map((c) => c[part])).size).toBe(cards.length);
  const looks = cards.map(({ being, cloth }) => `${being} ${cloth}`);
  expect(new Set(looks).size).toBe(cards.length);
});

it('returns the partners for combination skills', () => {
  expect(partners(card(402))).toBe('S|SS|SSR|SSS+2|3+1|2|3|4');
  expect(partners(card(105))).toBe('');
});

it.each([
  [goods(300, 40000021, 'coin'), 'item,40000021,30|coin,150000'],
  // The part that cannot be divided is added to the next kind.
  [goods(250, 40000001, 'coin'), 'item,40000001,1|coin,150000'],
  [goods(1, 40000001), 'item,40000001,1'],
  [goods(12.34, 'coin'), 'coin,12000'],
])('divides a worth into equal parts of goods: %s', (text, expected) => {
  expect(text).toBe(expected);
});

it('computes the worth of rewards', () => {
  expect(worth(`item,${equipment(1, 4)},2|coin,3000|exp,50`)).toBe(35);
  expect(findGood(heroFragment(401))?.worth).toBe(40);
  expect(() => goods(5, 'exp')).toThrow('exp is not for sale');
});

it('refuses a second item with the same number', () => {
  const own = good(ownItem(Owner.SOCIAL, 99), '木牌', 5, 3, 'token', 'brown', '');
  registerGoods([own]);
  expect(allGoods()).toContain(own);
  expect(() => registerGoods([own])).toThrow(String(own.id));
});

it('picks enemies with the requested total power', () => {
  for (const [level, part] of [
    [5, 0.3],
    [40, 0.65],
    [100, 0.8],
  ]) {
    const sum = enemiesOfWave(level, part, [501, 601, 503]).reduce(
      (total, foe) => total + 100 * 1.15 ** (foe % 1000),
      0,
    );
    expect(sum / power(level) / part).toBeCloseTo(1, 1);
  }
});

it('makes each checkpoint harder than the one before, with peaks at the first three page bosses', () => {
  const all = Array.from({ length: LAST_CHECKPOINT }, (_, i) => checkpoint(i + 1));
  const resisting = [15, 30, 45].map((n) => all[n - 1]);
  for (const boss of resisting) expect(boss.power).toBeGreaterThan(1.2 * all[all.indexOf(boss) + 1].power);
  // Skip the first checkpoints. They are balanced for new players, who are stronger than usual for their level.
  const others = all.filter((one) => !resisting.includes(one));
  expect(others.slice(5).filter(({ power }, i) => power < others[i + 4].power)).toEqual([]);
  expect(all[59]).toMatchObject({ page: 4, level: 30, stars: 10 });
  expect(all[59].waves.map((wave) => wave.length)).toEqual([5, 5, 3]);
  expect([usualProgress(1), usualProgress(100)]).toEqual([
    { level: 38, checkpoint: 92 },
    { level: 91, checkpoint: 300 },
  ]);
  expect([share('runes', 38), share('runes', 53)]).toEqual([0, 0.04]);
});

it.each(['exp', 'hero_exp', 'coin'])('a victory never brings less %s than the previous one', (label) => {
  const won = Array.from({ length: LAST_CHECKPOINT - 1 }, (_, i) =>
    Number(new RegExp(`(?:^|\\|)${label},(\\d+)`).exec(checkpoint(i + 2).gains)?.[1]),
  );
  expect(won.filter((count, i) => !(count >= (won[i - 1] ?? 1)))).toEqual([]);
});

/*
 * Checks the rules that cards, goods and the progress curve must keep together after any change of
 * their numbers. Some tests compare fixed results, such as a text of rewards or a checkpoint's
 * stars. Others walk through whole tables or all checkpoints, so a changed constant in the curve
 * can fail here far from where it acts. The goods are a shared list that one test extends.
 */
import { expect, it } from 'vitest';
import { bosses, card, heroes, monsters, partners } from './cast';
import { averageProgress, checkpoint, enemiesOfWave, power, share } from './curve';
import { allGoods, equipment, findGood, good, goods, registerGoods, worth } from './goods';
import { heroFragment, LAST_CHECKPOINT, Owner, ownItem } from './ids';

it('no two cards have the same name, figure or picture', () => {
  const cards = [...heroes, ...monsters, ...bosses];
  for (const part of ['name', 'figure'] as const) expect(new Set(cards.map((c) => c[part])).size).toBe(cards.length);
  // Two cards may share a being or a cloth, but not the pair.
  const looks = cards.map(({ being, cloth }) => `${being} ${cloth}`);
  expect(new Set(looks).size).toBe(cards.length);
});

it('only cards of the best qualities have partners for a combination skill', () => {
  // Qualities, locations and camps of the possible partners. Camp 4 means that a card belongs to no camp.
  expect(partners(card(402))).toBe('S|SS|SSR|SSS+2|3+1|2|3|4');
  expect(partners(card(105))).toBe('');
});

it.each([
  [goods(300, 40000021, 'coin'), 'item,40000021,30|coin,150000'],
  // Tickets and coins get 125 diamonds each. One ticket is worth 100, so the remaining 25 are added to the coins.
  [goods(250, 40000001, 'coin'), 'item,40000001,1|coin,150000'],
  [goods(1, 40000001), 'item,40000001,1'],
  [goods(12.34, 'coin'), 'coin,12000'],
])('divides the worth of a reward equally between its items and currencies: %s', (text, expected) => {
  expect(text).toBe(expected);
});

it('adds up the worth of the items and currencies in a reward', () => {
  expect(worth(`item,${equipment(1, 4)},2|coin,3000|exp,50`)).toBe(35);
  expect(findGood(heroFragment(401))?.worth).toBe(40);
  expect(() => goods(5, 'exp')).toThrow('exp is not for sale');
});

it('throws an error if two items have the same id', () => {
  const item = good(ownItem(Owner.SOCIAL, 99), '木牌', 5, 3, 'token', 'brown', '');
  // The item stays registered, so the second call below meets its own id.
  registerGoods([item]);
  expect(allGoods()).toContain(item);
  expect(() => registerGoods([item])).toThrow(String(item.id));
});

it('the enemies of a wave have the requested total power', () => {
  for (const [level, part] of [
    [5, 0.3],
    [40, 0.65],
    [100, 0.8],
  ]) {
    // The rank is the last three digits of an enemy's id, and each rank multiplies a power of 100
    // by 1.15.
    const sum = enemiesOfWave(level, part, [501, 601, 503]).reduce(
      (total, foe) => total + 100 * 1.15 ** (foe % 1000),
      0,
    );
    // Ranks are whole numbers, so the total can only come near the request: a deviation below 5 %
    // passes.
    expect(sum / power(level) / part).toBeCloseTo(1, 1);
  }
});

it('each checkpoint is harder than the previous one, except after the four strong bosses of the first hour', () => {
  const all = Array.from({ length: LAST_CHECKPOINT }, (_, i) => checkpoint(i + 1));
  const hardBosses = [10, 15, 30, 45].map((n) => all[n - 1]);
  for (const boss of hardBosses) expect(boss.power).toBeGreaterThan(1.1 * all[all.indexOf(boss) + 1].power);
  // Skip the first five checkpoints. Their difficulty is adjusted to the gifts for new players, so it need not rise.
  const others = all.filter((checkpoint) => !hardBosses.includes(checkpoint));
  // After the slice, index i stands for `others[i + 5]`, so `i + 4` is its predecessor. Equal
  // power passes.
  expect(others.slice(5).filter(({ power }, i) => power < others[i + 4].power)).toEqual([]);
});

it('the last checkpoint of a map page has three waves, and the boss is in the last one', () => {
  const { waves, ...lastOfPage } = checkpoint(60);
  // Level 30 gives heroes of level 63 in phase 2, hence 10 stars on average. Subtracting the 20
  // spare ones would give −10, which is capped at 0.
  expect(lastOfPage).toMatchObject({ page: 4, level: 30, averageStars: 10, stars: 0 });
  expect(waves.map((wave) => wave.length)).toEqual([5, 5, 3]);
});

it('returns the level and the checkpoint that an average player has reached at the end of a day', () => {
  expect([averageProgress(1), averageProgress(100)]).toEqual([
    { level: 38, checkpoint: 92 },
    { level: 91, checkpoint: 300 },
  ]);
});

it('the share of runes in the power of a line-up grows for 15 levels after runes have been unlocked', () => {
  // Both values hold only if runes unlock at exactly level 38.
  expect([share('runes', 38), share('runes', 53)]).toEqual([0, 0.04]);
});

it.each(['exp', 'hero_exp', 'coin'])('a victory never brings less %s than the previous one', (label) => {
  // Starts at checkpoint 2, because the first victory brings 210 experience and the second only
  // 50.
  const amounts = Array.from({ length: LAST_CHECKPOINT - 1 }, (_, i) =>
    Number(new RegExp(`(?:^|\\|)${label},(\\d+)`).exec(checkpoint(i + 2).gains)?.[1]),
  );
  // The negated comparison also catches NaN, which a missing label yields.
  expect(amounts.filter((amount, i) => !(amount >= (amounts[i - 1] ?? 1)))).toEqual([]);
});

import { expect, it } from 'vitest';
import { type Candidate, chooseTeam, needsOf } from './team';

/** Card, camp and stars of a hero. */
type HeroRow = readonly [card: number, camp: number, star: number];
const heroes = (...rows: HeroRow[]): Candidate[] =>
  rows.map(([card, camp, star], i) => ({ id: i + 1, card, camp, star }));
/**
 * Creates a task. `needs` is a text such as "1,2|5,1|201,1": two heroes of camp 1, one hero with 5 stars and one with
 * the card 201. "0,0" means no requirement. `places` is the maximum number of heroes.
 */
const task = (needs: string, places: number) => ({ needs: needsOf(needs), places });

const cases: readonly (readonly [
  label: string,
  /** Ids of the expected heroes. The hero in the first row has the id 1. */
  team: readonly number[] | undefined,
  task: ReturnType<typeof task>,
  heroes: readonly HeroRow[],
  ...otherTasks: ReturnType<typeof task>[],
])[] = [
  // biome-ignore format: a table
  ['a task without requirements', [], task('0,0|0,0|0,0', 2), [[101, 1, 5]]],
  [
    'the hero with fewer stars is chosen',
    [2],
    task('1,1|0,0|0,0', 1),
    [
      [101, 1, 6],
      [102, 1, 4],
    ],
  ],
  [
    'one hero can meet several requirements',
    [3],
    task('1,1|5,1|0,0', 1),
    [
      [101, 1, 4],
      [201, 2, 6],
      [102, 1, 5],
    ],
  ],
  [
    'several heroes can meet the requirements together',
    [1, 3],
    task('1,2|5,1|0,0', 2),
    [
      [101, 1, 4],
      [201, 2, 6],
      [102, 1, 5],
    ],
  ],
  [
    'a required card and a camp',
    [1, 2],
    task('1,1|0,0|201,1', 2),
    [
      [201, 2, 5],
      [102, 1, 4],
    ],
  ],
  ['no matching hero', undefined, task('3,1|0,0|0,0', 3), [[101, 1, 4]]],
  [
    'too few places for the required heroes',
    undefined,
    task('1,1|0,0|201,1', 1),
    [
      [201, 2, 5],
      [102, 1, 4],
    ],
  ],
  [
    'another task requires the card of the hero with fewer stars',
    [2],
    task('1,1|0,0|0,0', 1),
    [
      [101, 1, 4],
      [102, 1, 6],
    ],
    task('0,0|0,0|101,1', 1),
  ],
  [
    'another task requires the card of the only suitable hero',
    [1],
    task('1,1|0,0|0,0', 1),
    [[101, 1, 4]],
    task('0,0|0,0|101,1', 1),
  ],
  [
    'another task requires a card that the player has twice',
    [1],
    task('1,1|0,0|0,0', 1),
    [
      [101, 1, 4],
      [101, 1, 5],
    ],
    task('0,0|0,0|101,1', 1),
  ],
  ['both tasks require the same card', [1], task('0,0|0,0|101,1', 1), [[101, 1, 4]], task('0,0|0,0|101,1', 1)],
  [
    'the player cannot do the other task, because he has no hero of camp 3',
    [1],
    task('1,1|0,0|0,0', 1),
    [[101, 1, 4]],
    task('3,1|0,0|101,1', 2),
  ],
  [
    'another task needs one of three suitable heroes',
    [2, 3],
    task('0,0|5,2|0,0', 2),
    [
      [101, 1, 5],
      [201, 2, 5],
      [301, 3, 5],
    ],
    task('1,1|5,1|0,0', 1),
  ],
  [
    'both tasks need the only suitable hero, but neither requires a certain card',
    [1],
    task('0,0|6,1|0,0', 1),
    [[101, 1, 6]],
    task('1,1|6,1|0,0', 1),
  ],
];
it('the automatic selection leaves heroes for the other tasks', () => {
  for (const [label, team, chosenTask, rows, ...otherTasks] of cases) {
    const chosen = chooseTeam(chosenTask, heroes(...rows), otherTasks);
    expect([label, chosen?.map(({ id }) => id).sort()]).toEqual([label, team]);
  }
});

/** Returns functions that create random heroes and tasks. They create the same ones in each run of the tests. */
function createGenerators() {
  let state = 7;
  const random = (n: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % n;
  };
  const randomHeroes = (count: number) =>
    heroes(
      ...Array.from({ length: count }, (): HeroRow => {
        const card = 100 * (1 + random(3)) + random(8);
        return [card, Math.floor(card / 100), 3 + random(5)];
      }),
    );
  const randomTask = () =>
    task(`${random(4)},${1 + random(2)}|${random(2) && 4 + random(4)},${1 + random(2)}|0,0`, 1 + random(3));
  return { randomHeroes, randomTask };
}

it('if no task requires a card, the automatic selection finds a team whenever there is one', () => {
  const { randomHeroes, randomTask } = createGenerators();
  /** Tries every possible team. */
  const hasTeam = ({ needs, places }: ReturnType<typeof task>, all: Candidate[], team: Candidate[] = []): boolean =>
    needs.every(
      ({ kind, value, count }) =>
        team.filter((hero) => (kind === 'star' ? hero.star >= value : hero[kind] === value)).length >= count,
    ) ||
    (team.length < places && all.some((hero, i) => hasTeam({ needs, places }, all.slice(i + 1), [...team, hero])));
  for (let i = 0; i < 300; i++) {
    const [chosenTask, all] = [randomTask(), randomHeroes(6)];
    const team = chooseTeam(chosenTask, all, [randomTask(), randomTask()]);
    expect([i, !!team]).toEqual([i, hasTeam(chosenTask, all)]);
  }
});

it('the automatic selection is fast with a thousand heroes and thirty tasks', () => {
  const { randomHeroes } = createGenerators();
  const otherTasks = Array.from({ length: 30 }, () => task('1,2|7,2|0,0', 5));
  let reads = 0;
  const all = randomHeroes(1000).map((hero) =>
    Object.defineProperty({ ...hero }, 'star', {
      get() {
        reads++;
        return hero.star;
      },
    }),
  );
  expect(chooseTeam(task('2,3|7,3|0,0', 5), all, otherTasks)).toHaveLength(3);
  // The number of reads must grow with the number of tasks, not with the number of possible teams.
  expect(reads / all.length).toBeLessThan(100);
});

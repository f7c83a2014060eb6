import { expect, it } from 'vitest';
import { type Candidate, chooseTeam, needsOf } from './team';

/** Card, camp and stars of a hero. */
type HeroRow = readonly [card: number, camp: number, star: number];
const heroes = (...all: HeroRow[]): Candidate[] =>
  all.map(([card, camp, star], i) => ({ id: i + 1, card, camp, star }));
const task = (needs: string, places: number) => ({ needs: needsOf(needs), places });

const cases: readonly (readonly [
  label: string,
  team: readonly number[] | undefined,
  mine: ReturnType<typeof task>,
  own: readonly HeroRow[],
  ...others: ReturnType<typeof task>[],
])[] = [
  // biome-ignore format: a table
  ['no requirements', [], task('0,0|0,0|0,0', 2), [[101, 1, 5]]],
  [
    'prefers the hero with fewer stars',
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
    'a hero by name together with others',
    [1, 2],
    task('1,1|0,0|201,1', 2),
    [
      [201, 2, 5],
      [102, 1, 4],
    ],
  ],
  ['no matching hero', undefined, task('3,1|0,0|0,0', 3), [[101, 1, 4]]],
  [
    'not enough places',
    undefined,
    task('1,1|0,0|201,1', 1),
    [
      [201, 2, 5],
      [102, 1, 4],
    ],
  ],
  [
    'keeps a hero that another task asks for by name',
    [2],
    task('1,1|0,0|0,0', 1),
    [
      [101, 1, 4],
      [102, 1, 6],
    ],
    task('0,0|0,0|101,1', 1),
  ],
  [
    'no team if the only match is kept for another task',
    undefined,
    task('1,1|0,0|0,0', 1),
    [[101, 1, 4]],
    task('0,0|0,0|101,1', 1),
  ],
  [
    'uses a duplicate of a hero that another task needs',
    [1],
    task('1,1|0,0|0,0', 1),
    [
      [101, 1, 4],
      [101, 1, 5],
    ],
    task('0,0|0,0|101,1', 1),
  ],
  ['both tasks ask for the same hero by name', [1], task('0,0|0,0|101,1', 1), [[101, 1, 4]], task('0,0|0,0|101,1', 1)],
  ['the other task cannot be done anyway', [1], task('1,1|0,0|0,0', 1), [[101, 1, 4]], task('3,1|0,0|101,1', 2)],
  [
    'keeps a hero whose stars another task needs',
    [2, 3],
    task('0,0|5,2|0,0', 2),
    [
      [101, 1, 5],
      [201, 2, 5],
      [301, 3, 5],
    ],
    task('1,1|5,1|0,0', 1),
  ],
  ['both tasks need the only matching hero', [1], task('0,0|6,1|0,0', 1), [[101, 1, 6]], task('1,1|6,1|0,0', 1)],
];
it('chooses the cheapest team that leaves the heroes for other tasks free', () => {
  for (const [label, team, mine, own, ...others] of cases) {
    const chosen = chooseTeam(mine, heroes(...own), others).team;
    expect([label, chosen?.map(({ id }) => id).sort()]).toEqual([label, team]);
  }
});

it('finds a team whenever one exists, and is fast with a thousand heroes and a full board', () => {
  let state = 7;
  const random = (n: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % n;
  };
  const some = (n: number) =>
    heroes(
      ...Array.from({ length: n }, (): HeroRow => {
        const card = 100 * (1 + random(3)) + random(8);
        return [card, Math.floor(card / 100), 3 + random(5)];
      }),
    );
  const any = () =>
    task(`${random(4)},${1 + random(2)}|${random(2) && 4 + random(4)},${1 + random(2)}|0,0`, 1 + random(3));
  /** Brute force: tries every possible team. */
  const exists = ({ needs, places }: ReturnType<typeof task>, all: Candidate[], team: Candidate[] = []): boolean =>
    needs.every(
      ({ kind, value, count }) =>
        team.filter((hero) => (kind === 'star' ? hero.star >= value : hero[kind] === value)).length >= count,
    ) ||
    (team.length < places && all.some((hero, i) => exists({ needs, places }, all.slice(i + 1), [...team, hero])));
  for (let i = 0; i < 300; i++) {
    const [mine, all] = [any(), some(6)];
    expect([i, !!chooseTeam(mine, all, [any(), any()]).team]).toEqual([i, exists(mine, all)]);
  }
  const many = some(1000);
  const others = Array.from({ length: 30 }, () => task('1,2|7,2|0,0', 5));
  let looks = 0;
  const watched = many.map((hero) =>
    Object.defineProperty({ ...hero }, 'star', {
      get() {
        looks++;
        return hero.star;
      },
    }),
  );
  expect(chooseTeam(task('2,3|7,3|0,0', 5), watched, others).team).toHaveLength(3);
  // The number of reads grows with the number of tasks, not with the number of possible teams.
  expect(looks / watched.length).toBeLessThan(100);
});

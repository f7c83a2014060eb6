import { expect, it } from 'vitest';
import { type Candidate, chooseTeam, needsOf } from './team';

/** Card, camp and stars of a hero. */
type Who = readonly [card: number, camp: number, star: number];
const heroes = (...all: Who[]): Candidate[] => all.map(([card, camp, star], i) => ({ id: i + 1, card, camp, star }));
const task = (needs: string, places: number) => ({ needs: needsOf(needs), places });

const cases: readonly (readonly [
  what: string,
  team: readonly number[] | undefined,
  mine: ReturnType<typeof task>,
  own: readonly Who[],
  ...others: ReturnType<typeof task>[],
])[] = [
  // biome-ignore format: a table
  ['asks for nobody', [], task('0,0|0,0|0,0', 2), [[101, 1, 5]]],
  [
    'the weakest who fits goes',
    [2],
    task('1,1|0,0|0,0', 1),
    [
      [101, 1, 6],
      [102, 1, 4],
    ],
  ],
  [
    'one hero counts for all needs',
    [3],
    task('1,1|5,1|0,0', 1),
    [
      [101, 1, 4],
      [201, 2, 6],
      [102, 1, 5],
    ],
  ],
  [
    'two are as good when there is room',
    [1, 3],
    task('1,2|5,1|0,0', 2),
    [
      [101, 1, 4],
      [201, 2, 6],
      [102, 1, 5],
    ],
  ],
  [
    'by name, with others',
    [1, 2],
    task('1,1|0,0|201,1', 2),
    [
      [201, 2, 5],
      [102, 1, 4],
    ],
  ],
  ['nobody fits', undefined, task('3,1|0,0|0,0', 3), [[101, 1, 4]]],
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
    'another task asks for him by name',
    [2],
    task('1,1|0,0|0,0', 1),
    [
      [101, 1, 4],
      [102, 1, 6],
    ],
    task('0,0|0,0|101,1', 1),
  ],
  ['only he would fit', undefined, task('1,1|0,0|0,0', 1), [[101, 1, 4]], task('0,0|0,0|101,1', 1)],
  [
    'a second one of him is free',
    [1],
    task('1,1|0,0|0,0', 1),
    [
      [101, 1, 4],
      [101, 1, 5],
    ],
    task('0,0|0,0|101,1', 1),
  ],
  ['both ask for him by name', [1], task('0,0|0,0|101,1', 1), [[101, 1, 4]], task('0,0|0,0|101,1', 1)],
  ['the other cannot be done anyway', [1], task('1,1|0,0|0,0', 1), [[101, 1, 4]], task('3,1|0,0|101,1', 2)],
  [
    'another task needs the stars',
    [2, 3],
    task('0,0|5,2|0,0', 2),
    [
      [101, 1, 5],
      [201, 2, 5],
      [301, 3, 5],
    ],
    task('1,1|5,1|0,0', 1),
  ],
  ['both need the only one', [1], task('0,0|6,1|0,0', 1), [[101, 1, 6]], task('1,1|6,1|0,0', 1)],
];
it('chooses a team', () => {
  for (const [what, team, mine, own, ...others] of cases) {
    const chosen = chooseTeam(mine, heroes(...own), others).team;
    expect([what, chosen?.map(({ id }) => id).sort()]).toEqual([what, team]);
  }
});

it('finds a team whenever there is one, and at once with a thousand heroes and a full board', () => {
  let state = 7;
  const random = (n: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % n;
  };
  const some = (n: number) =>
    heroes(
      ...Array.from({ length: n }, (): Who => {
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

/*
 * Who can do a task. The client chooses with this, and the server checks.
 */

/** A task asks for so many heroes of a camp, with at least so many stars, or of one card. */
export interface Need {
  kind: 'camp' | 'star' | 'card';
  value: number;
  count: number;
}
export interface Candidate {
  id: number;
  camp: number;
  star: number;
  card: number;
}
export interface Wanted {
  needs: readonly Need[];
  /** So many heroes go at most. */
  places: number;
}

const KINDS = ['camp', 'star', 'card'] as const;
/** The text of a row has a pair for each kind, which it does not ask for when the first number is 0: 1,2|5,1|0,0 */
export function needsOf(text: string): Need[] {
  const pairs = text.split('|').map((pair) => pair.split(',').map(Number));
  return KINDS.flatMap((kind, i) => {
    const [value = 0, count = 0] = pairs[i] ?? [];
    return value > 0 ? { kind, value, count } : [];
  });
}

export const meets = (hero: Candidate, { kind, value }: Need): boolean =>
  kind === 'star' ? hero.star >= value : hero[kind] === value;
/** One hero may count for several needs. */
export const countFor = (need: Need, team: readonly Candidate[]): number =>
  team.filter((hero) => meets(hero, need)).length;
export const isFit = (needs: readonly Need[], team: readonly Candidate[]): boolean =>
  needs.every((need) => countFor(need, team) >= need.count);

type Price = (hero: Candidate) => number;
const byStars: Price = ({ star }) => star;
const without = (heroes: readonly Candidate[], some: readonly Candidate[]) =>
  heroes.filter((hero) => !some.includes(hero));

/**
 * The cheapest team that can do a task; nothing when there is none. Heroes who meet the same needs differ only in their
 * price, so that only how many of each sort go has to be tried.
 */
function findTeam({ needs, places }: Wanted, heroes: readonly Candidate[], price = byStars): Candidate[] | undefined {
  const sorts = new Map<number, Candidate[]>();
  for (const hero of heroes) {
    let sort = 0;
    for (let i = 0; i < needs.length; i++) if (meets(hero, needs[i])) sort |= 1 << i;
    if (!sort) continue;
    const cheapest = sorts.get(sort) ?? [];
    sorts.set(sort, cheapest);
    // Only as many as could go, in the order of their price
    const cost = price(hero);
    let at = cheapest.length;
    while (at && price(cheapest[at - 1]) > cost) at--;
    if (at >= places) continue;
    cheapest.splice(at, 0, hero);
    if (cheapest.length > places) cheapest.pop();
  }
  const groups = Array.from(sorts, ([bits, all]) => ({ bits, all }));
  let best: { team: readonly Candidate[]; sum: number } | undefined;
  const go = (at: number, missing: readonly number[], team: readonly Candidate[], sum: number): void => {
    if (best && sum >= best.sum) return;
    if (missing.every((count) => count <= 0)) {
      best = { team, sum };
      return;
    }
    if (at === groups.length) return;
    const { bits, all } = groups[at];
    const some: Candidate[] = [];
    for (let cost = sum; ; cost += price(some[some.length - 1])) {
      const left = missing.map((count, i) => (bits & (1 << i) ? count - some.length : count));
      go(at + 1, left, [...team, ...some], cost);
      if (some.length === all.length || team.length + some.length === places) return;
      some.push(all[some.length]);
    }
  };
  const all = needs.map(({ count }) => count);
  go(0, all, [], 0);
  return best && [...best.team];
}

export interface Choice<T> {
  /** None when nobody fits, or when only those do whom another task asks for by name. */
  team?: Candidate[];
  keptFor?: T;
}

/**
 * Chooses who does a task, so that each other task that could be done now can still be done afterwards, wherever that is
 * possible. Where it is not, this task has them, but for heroes whom another one asks for by name.
 */
export function chooseTeam<T extends Wanted>(
  task: Wanted,
  heroes: readonly Candidate[],
  others: readonly T[],
): Choice<T> {
  const uses = new Map(
    heroes.map((hero) => [hero, 100 * task.needs.filter((need) => meets(hero, need)).length + hero.star]),
  );
  const use: Price = (hero) => uses.get(hero) ?? 0;
  let free = heroes;
  let rivals = others.flatMap((other) => {
    const theirs = findTeam(other, heroes, use);
    return theirs?.length ? { other, theirs } : [];
  });
  for (;;) {
    const team = findTeam(task, free);
    const rival =
      team &&
      rivals.find(
        ({ other, theirs }) => theirs.some((hero) => team.includes(hero)) && !findTeam(other, without(heroes, team)),
      );
    if (!rival) return { team };
    rivals = rivals.filter((one) => one !== rival);
    const rest = without(free, rival.theirs);
    if (findTeam(task, rest)) {
      free = rest;
      continue;
    }
    const named = rival.other.needs.find(({ kind }) => kind === 'card');
    if (!named || task.needs.some(({ kind, value }) => kind === 'card' && value === named.value)) continue;
    free = without(
      free,
      rival.theirs.filter((hero) => meets(hero, named)),
    );
    if (!findTeam(task, free)) return { keptFor: rival.other };
  }
}

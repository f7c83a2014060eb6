/* Rules for the heroes of a task. The client selects teams with them, and the server checks them. */

/** A requirement of a task: a number of heroes from a camp, with a minimum number of stars, or of one card. */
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
  /** Maximum number of heroes. */
  places: number;
}

const KINDS = ['camp', 'star', 'card'] as const;
/**
 * Parses requirements like "1,2|5,1|0,0". There is a pair of value and count for each kind; a value of 0 means no
 * requirement.
 */
export function needsOf(text: string): Need[] {
  const pairs = text.split('|').map((pair) => pair.split(',').map(Number));
  return KINDS.flatMap((kind, i) => {
    const [value = 0, count = 0] = pairs[i] ?? [];
    return value > 0 ? { kind, value, count } : [];
  });
}

export const meets = (hero: Candidate, { kind, value }: Need): boolean =>
  kind === 'star' ? hero.star >= value : hero[kind] === value;
/** Returns the number of heroes that meet a requirement. A hero can count for several requirements. */
export const countMatching = (need: Need, team: readonly Candidate[]): number =>
  team.filter((hero) => meets(hero, need)).length;
export const meetsAll = (needs: readonly Need[], team: readonly Candidate[]): boolean =>
  needs.every((need) => countMatching(need, team) >= need.count);

type Price = (hero: Candidate) => number;
const byStars: Price = ({ star }) => star;
const without = (heroes: readonly Candidate[], some: readonly Candidate[]) =>
  heroes.filter((hero) => !some.includes(hero));

/**
 * Returns the cheapest team that can do a task, or undefined if there is none. Heroes that meet the same requirements
 * only differ in their price, so it is enough to try how many heroes of each group are sent.
 */
function findTeam({ needs, places }: Wanted, heroes: readonly Candidate[], price = byStars): Candidate[] | undefined {
  const heroesByNeeds = new Map<number, Candidate[]>();
  for (const hero of heroes) {
    let metNeeds = 0;
    for (let i = 0; i < needs.length; i++) if (meets(hero, needs[i])) metNeeds |= 1 << i;
    if (!metNeeds) continue;
    const cheapest = heroesByNeeds.get(metNeeds) ?? [];
    heroesByNeeds.set(metNeeds, cheapest);
    // Keep only the cheapest heroes, at most one for each place.
    const cost = price(hero);
    let at = cheapest.length;
    while (at && price(cheapest[at - 1]) > cost) at--;
    if (at >= places) continue;
    cheapest.splice(at, 0, hero);
    if (cheapest.length > places) cheapest.pop();
  }
  const groups = Array.from(heroesByNeeds, ([bits, all]) => ({ bits, all }));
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
  /** Undefined if no team matches, or if all matching teams contain a hero that another task asks for by name. */
  team?: Candidate[];
  reservedFor?: T;
}

/**
 * Chooses a team for a task so that as many of the other tasks as possible can still be done afterwards. If that is
 * impossible, this task has priority, except for heroes that another task asks for by name.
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
    if (!findTeam(task, free)) return { reservedFor: rival.other };
  }
}

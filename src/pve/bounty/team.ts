/* Rules for the heroes of a bounty task. The client uses them to select a team, the sample server to check it. */

/** Requirement of a task: `count` heroes of a certain camp, with a minimum number of stars, or with a certain card. */
export interface Need {
  kind: 'camp' | 'star' | 'card';
  /** The camp, the number of stars or the card. */
  value: number;
  count: number;
}
/** A hero who could do a task. */
export interface Candidate {
  id: number;
  camp: number;
  star: number;
  card: number;
}
export interface TaskRequirements {
  needs: readonly Need[];
  /** Maximum number of heroes in the team. */
  places: number;
}

const KINDS = ['camp', 'star', 'card'] as const;
/**
 * Parses requirements like "1,2|5,1|0,0": two heroes of camp 1, one hero with 5 stars, and no particular card. There is
 * a pair of value and count for each kind, in the order of `KINDS`. A value of 0 means no requirement.
 */
export function needsOf(text: string): Need[] {
  const pairs = text.split('|').map((pair) => pair.split(',').map(Number));
  return KINDS.flatMap((kind, i) => {
    const [value = 0, count = 0] = pairs[i] ?? [];
    return value > 0 ? { kind, value, count } : [];
  });
}

/** Returns whether a hero counts for a requirement. */
export const meets = (hero: Candidate, { kind, value }: Need): boolean =>
  kind === 'star' ? hero.star >= value : hero[kind] === value;
/** Returns the number of heroes who count for a requirement. A hero can count for several requirements. */
export const countMatching = (need: Need, team: readonly Candidate[]): number =>
  team.filter((hero) => meets(hero, need)).length;
export const meetsAll = (needs: readonly Need[], team: readonly Candidate[]): boolean =>
  needs.every((need) => countMatching(need, team) >= need.count);

/** Returns the price of a hero. Teams with a lower total price are better. */
type Price = (hero: Candidate) => number;
const starsAsPrice: Price = ({ star }) => star;
const without = (heroes: readonly Candidate[], excluded: readonly Candidate[]) =>
  heroes.filter((hero) => !excluded.includes(hero));

/**
 * Returns the cheapest team that can do a task, or undefined if there is none. Heroes who meet the same requirements
 * only differ in their price. So the function groups them by the requirements that they meet. From each group, it tries
 * no hero, the cheapest one, the two cheapest ones, and so on.
 */
function findTeam(
  { needs, places }: TaskRequirements,
  heroes: readonly Candidate[],
  price = starsAsPrice,
): Candidate[] | undefined {
  // The key has a bit for each requirement that the heroes of the group meet.
  const heroesByNeeds = new Map<number, Candidate[]>();
  for (const hero of heroes) {
    let metNeeds = 0;
    for (let i = 0; i < needs.length; i++) if (meets(hero, needs[i])) metNeeds |= 1 << i;
    if (!metNeeds) continue;
    const cheapest = heroesByNeeds.get(metNeeds) ?? [];
    heroesByNeeds.set(metNeeds, cheapest);
    // Keep only the cheapest heroes, at most one for each place.
    const cost = price(hero);
    let index = cheapest.length;
    while (index && price(cheapest[index - 1]) > cost) index--;
    if (index >= places) continue;
    cheapest.splice(index, 0, hero);
    if (cheapest.length > places) cheapest.pop();
  }
  const groups = Array.from(heroesByNeeds, ([metNeeds, members]) => ({ metNeeds, members }));

  let best: { team: readonly Candidate[]; cost: number } | undefined;
  /**
   * Extends the team with heroes of the groups from `groupIndex` on, in all possible ways. `missing` is the number of
   * heroes that the team still needs for each requirement.
   */
  const extend = (
    groupIndex: number,
    missing: readonly number[],
    team: readonly Candidate[],
    teamCost: number,
  ): void => {
    if (best && teamCost >= best.cost) return;
    if (missing.every((count) => count <= 0)) {
      best = { team, cost: teamCost };
      return;
    }
    if (groupIndex === groups.length) return;
    const { metNeeds, members } = groups[groupIndex];
    const added: Candidate[] = [];
    for (let cost = teamCost; ; cost += price(added[added.length - 1])) {
      const stillMissing = missing.map((count, i) => (metNeeds & (1 << i) ? count - added.length : count));
      extend(groupIndex + 1, stillMissing, [...team, ...added], cost);
      if (added.length === members.length || team.length + added.length === places) return;
      added.push(members[added.length]);
    }
  };
  const counts = needs.map(({ count }) => count);
  extend(0, counts, [], 0);
  return best && [...best.team];
}

/**
 * Chooses a team for `task`. Returns undefined if the player cannot do the task. If possible, the team leaves enough
 * heroes for the other tasks.
 */
export function chooseTeam(
  task: TaskRequirements,
  heroes: readonly Candidate[],
  otherTasks: readonly TaskRequirements[],
): Candidate[] | undefined {
  // For the other tasks, prefer heroes whom this task does not need.
  const prices = new Map(
    heroes.map((hero) => [hero, 100 * task.needs.filter((need) => meets(hero, need)).length + hero.star]),
  );
  const priceForOthers: Price = (hero) => prices.get(hero) ?? 0;
  let available = heroes;
  let rivals = otherTasks.flatMap((other) => {
    const rivalTeam = findTeam(other, heroes, priceForOthers);
    return rivalTeam?.length ? { other, rivalTeam } : [];
  });
  for (;;) {
    const team = findTeam(task, available);
    // Look for another task that cannot be done without heroes of this team.
    const rival =
      team &&
      rivals.find(
        ({ other, rivalTeam }) =>
          rivalTeam.some((hero) => team.includes(hero)) && !findTeam(other, without(heroes, team)),
      );
    if (!rival) return team;
    rivals = rivals.filter((other) => other !== rival);

    // If this task can be done without the heroes of the other task, do not use them.
    const remaining = without(available, rival.rivalTeam);
    if (findTeam(task, remaining)) {
      available = remaining;
      continue;
    }
    const requiredCard = rival.other.needs.find(({ kind }) => kind === 'card');
    if (!requiredCard || task.needs.some(({ kind, value }) => kind === 'card' && value === requiredCard.value))
      continue;
    // If only some of them are needed here, leave those whose card the other task requires.
    const others = without(
      available,
      rival.rivalTeam.filter((hero) => meets(hero, requiredCard)),
    );
    if (findTeam(task, others)) available = others;
  }
}

/**
 * Returns an incomplete team for a task that the player cannot do. Takes the heroes with the fewest stars first, and
 * counts each of them for only one requirement.
 */
export function choosePartOfTeam({ needs, places }: TaskRequirements, heroes: readonly Candidate[]): Candidate[] {
  const missing = needs.map(({ count }) => count);
  const team = heroes
    .toSorted((a, b) => a.star - b.star)
    .filter((hero) => {
      const index = needs.findIndex((need, i) => missing[i] > 0 && meets(hero, need));
      if (index < 0) return false;
      missing[index]--;
      return true;
    });
  return team.slice(0, places);
}

const COLORS = ['blue', 'purple', 'yellow', 'red'] as const;
const ALL = [1, 2, 3, 4, 5] as const;
/** For each number of flames, the places they take. */
const SETS: readonly (readonly number[])[] = [[], [3], [2, 4], [2, 3, 4], [1, 2, 4, 5], ALL];
const colorOf = (tier: number) => COLORS[Math.min(tier, COLORS.length) - 1] ?? COLORS[0];

interface Flame {
  /** 1 to 5. */
  place: number;
  color: (typeof COLORS)[number];
  burns: boolean;
}

/** Returns the flames around an artifact for its grade and its highest grade. The colour changes every five grades. */
export function flamesOf(grade: number, last: number): Flame[] {
  if (grade < ALL.length) {
    const places = SETS[Math.min(last, ALL.length)];
    const burning = last < ALL.length ? places.slice(0, grade) : SETS[grade];
    return places.map((place) => ({ place, color: COLORS[0], burns: burning.includes(place) }));
  }
  const tier = Math.floor(grade / ALL.length);
  const further = SETS[grade % ALL.length];
  return ALL.map((place) => ({ place, color: colorOf(further.includes(place) ? tier + 1 : tier), burns: true }));
}

const COLORS = ['blue', 'purple', 'yellow', 'red'] as const;
/** Numbers of the places for flames around an artifact. `FLAMES` in `layout.ts` contains their positions. */
const PLACES = [1, 2, 3, 4, 5] as const;
/** The places that are used for 0, 1, 2, 3, 4 and 5 flames. */
const PLACES_BY_COUNT: readonly (readonly number[])[] = [[], [3], [2, 4], [2, 3, 4], [1, 2, 4, 5], PLACES];
/** `tier` is 1 for the first colour. */
const colorOf = (tier: number) => COLORS[Math.min(tier, COLORS.length) - 1] ?? COLORS[0];

interface Flame {
  /** 1 to 5. */
  place: number;
  color: (typeof COLORS)[number];
  /** False for a flame that has not been lit yet. */
  burns: boolean;
}

/**
 * Returns the flames around an artifact. Each of the first five grades lights a flame. At grade 6, one flame has the
 * second colour. At grade 10, all five flames have it. The third and the fourth colour follow in the same way. Above
 * grade 20, the third and the fourth colour repeat. If the highest grade (`last`) is below 5, there are fewer flames.
 */
export function flamesOf(grade: number, last: number): Flame[] {
  if (grade < PLACES.length) {
    const places = PLACES_BY_COUNT[Math.min(last, PLACES.length)];
    const burning = last < PLACES.length ? places.slice(0, grade) : PLACES_BY_COUNT[grade];
    return places.map((place) => ({ place, color: COLORS[0], burns: burning.includes(place) }));
  }
  const inNextColor = PLACES_BY_COUNT[grade % PLACES.length];
  const completed = Math.floor(grade / PLACES.length);
  const tier = inNextColor.length ? Math.min(completed, COLORS.length - 1) : completed;
  return PLACES.map((place) => ({ place, color: colorOf(inNextColor.includes(place) ? tier + 1 : tier), burns: true }));
}

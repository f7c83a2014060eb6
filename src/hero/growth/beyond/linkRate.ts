/**
 * Returns the bonus for several stones of the same type in the star map of a hero: 5% of their attributes for each
 * stone after the first, but at most 50%. The unit is 1/10,000, so 500 means 5%.
 */
export const linkRate = (stones: number): number => (stones < 2 ? 0 : Math.min(5000, 500 * (stones - 1)));

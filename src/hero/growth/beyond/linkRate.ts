/**
 * Returns the bonus for several stones of the same type, per 10,000 of their attributes. It is 0 for one stone and 5000
 * for 11 or more.
 */
export const linkRate = (stones: number): number => (stones < 2 ? 0 : Math.min(5000, 500 * (stones - 1)));

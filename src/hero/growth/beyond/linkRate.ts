/**
 * Returns the bonus for several stones of the same type, per 10,000 of their attributes: 5% for each stone after the
 * first, but at most 50%.
 */
export const linkRate = (stones: number): number => (stones < 2 ? 0 : Math.min(5000, 500 * (stones - 1)));

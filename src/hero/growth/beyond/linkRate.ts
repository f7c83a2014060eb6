/** What so many stones of one type add once more, per 10000 of what they are: a single one nothing, all twelve half. */
export const linkRate = (stones: number): number => (stones < 2 ? 0 : Math.min(5000, 500 * (stones - 1)));

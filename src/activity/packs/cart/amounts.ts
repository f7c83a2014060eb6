/** Rounds an amount down and limits it to 0 to `most`. Invalid input becomes 0. */
export const wholeAmount = (amount: number, most: number): number =>
  Math.max(0, Math.min(most, Math.floor(amount) || 0));

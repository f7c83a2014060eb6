/** Rounds an amount down and limits it to the range from 0 to `max`. Invalid input becomes 0. */
export const wholeAmount = (amount: number, max: number): number => Math.max(0, Math.min(max, Math.floor(amount) || 0));

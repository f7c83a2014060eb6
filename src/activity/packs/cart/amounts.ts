/** What a player has typed or stepped to, as a whole number that he can have. */
export const wholeAmount = (amount: number, most: number): number =>
  Math.max(0, Math.min(most, Math.floor(amount) || 0));

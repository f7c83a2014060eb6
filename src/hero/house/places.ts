/** The full bar of a card that can be composed. */
export const PROGRESS = 96;
/** The feet of the hero who is exchanged, and of the one whom he becomes. */
export const STANDS = [
  { x: 190, y: 560 },
  { x: 530, y: 560 },
] as const;

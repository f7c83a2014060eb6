/** Width of a card's full progress bar in pixels. */
export const PROGRESS = 96;
/** Positions of the two heroes of an exchange: the current one and the result. */
export const STANDS = [
  { x: 190, y: 560 },
  { x: 530, y: 560 },
] as const;

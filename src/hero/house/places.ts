/** Width of a full progress bar in the list of cards, in pixels. */
export const PROGRESS_WIDTH = 96;
/** Positions of the two figures on the exchange tab: the hero as it is now, and as it will be. */
export const FIGURE_POSITIONS = [
  { x: 210, y: 560 },
  { x: 520, y: 560 },
] as const;

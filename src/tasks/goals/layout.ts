/** The way through a grade of stars. */
export const BAR = { x: 153, y: 424, width: 450 };
/** The goals below it. */
export const ROWS = { x: 12, y: 572, height: 112 };
/** From the ring to the finger beside it. */
export const FINGER = { x: 250, y: 230 };

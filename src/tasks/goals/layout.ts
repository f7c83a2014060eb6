/** The bar that shows the progress within a grade of stars. */
export const BAR = { x: 153, y: 424, width: 450 };
/** The list of goals below it. */
export const ROWS = { x: 12, y: 572, height: 112 };
/** Offset from the ring to the finger beside it. */
export const FINGER = { x: 250, y: 230 };

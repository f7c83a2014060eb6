/** The bar that shows how many goal stars of the current grade the player has bought. Several stars form a grade. */
export const BAR = { x: 153, y: 424, width: 450 };
/** The list of goals below the bar. `height` is the height of one row. */
export const ROWS = { x: 12, y: 572, height: 112 };
/** Offset of the finger from the ring. Both mark the point that the player should tap. */
export const FINGER = { x: 250, y: 230 };

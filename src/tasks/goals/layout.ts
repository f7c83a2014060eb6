/** The bar that shows how many goal stars of the current grade the player has bought. Several stars form a grade. */
export const BAR = { x: 153, y: 424, width: 450 };
/** The list of goals below the bar. `height` is the height of one row. */
export const ROWS = { x: 12, y: 572, height: 112 };
/** Position of the finger picture relative to the ring picture. The two pictures show the player where to tap. */
export const FINGER = { x: 250, y: 230 };

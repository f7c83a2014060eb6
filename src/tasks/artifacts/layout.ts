import { AimTaskConst } from '../goals/AimTaskConst';

/** The middle of the artifact. */
export const GOD = { x: 360, y: 384 };
/** Upper left, lower left, bottom, lower right, upper right of it. */
export const FLAMES = [
  [182, 344],
  [214, 478],
  [360, 520],
  [506, 478],
  [538, 344],
] as const;
/** An artifact in the strip. */
export const CELL = { width: 116.25, height: 158 };
/** From one to the next, and how many show. */
export const STEP = 118.5;
export const SHOWN = 4;
/** What follows the selected one stands further off. */
export const STRIP = SHOWN * STEP + AimTaskConst.$_GOD_ITEM_WIDTH_SPACING;

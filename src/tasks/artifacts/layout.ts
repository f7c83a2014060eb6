import { AimTaskConst } from '../goals/AimTaskConst';

/** Centre of the artifact. */
export const GOD = { x: 360, y: 384 };
/** Positions of the flames around the artifact: upper left, lower left, bottom, lower right, upper right. */
export const FLAMES = [
  [182, 344],
  [214, 478],
  [360, 520],
  [506, 478],
  [538, 344],
] as const;
/** Size of an artifact in the strip. */
export const CELL = { width: 116.25, height: 158 };
/** Distance between two artifacts in the strip. */
export const STEP = 118.5;
/** Number of artifacts that are visible at a time. */
export const SHOWN = 4;
/** Length of the visible part. The artifacts after the selected one are moved further away from it. */
export const STRIP = SHOWN * STEP + AimTaskConst.$_GOD_ITEM_WIDTH_SPACING;

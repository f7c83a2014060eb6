import { AimTaskConst } from '../goals/AimTaskConst';

/** Centre of the artifact. */
export const ARTIFACT_CENTRE = { x: 360, y: 384 };
/** Positions of the flames around the artifact: upper left, lower left, bottom, lower right, upper right. */
export const FLAMES = [
  [182, 344],
  [214, 478],
  [360, 520],
  [506, 478],
  [538, 344],
] as const;
/** Size of an artifact in the strip at the top, which scrolls horizontally. */
export const CELL = { width: 116.25, height: 158 };
/** Distance from the left edge of an artifact in the strip to that of the next one. */
export const CELL_DISTANCE = 118.5;
/** Number of artifacts that are visible in the strip at a time. */
export const VISIBLE_CELLS = 4;
/** Width of the visible part of the strip, including the additional space after the selected artifact. */
export const STRIP_WIDTH = VISIBLE_CELLS * CELL_DISTANCE + AimTaskConst.$_GOD_ITEM_WIDTH_SPACING;

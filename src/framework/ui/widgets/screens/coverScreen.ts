import type { DisplayObject } from '../../../../engine';

/** Lets the background of a screen cover everything, also where the screen itself has shrunk. */
export function coverScreen({ x, y, scaleX }: DisplayObject, back: DisplayObject): void {
  back.x = -x / scaleX;
  back.y = -y / scaleX;
  back.scaleX = 1 / scaleX;
  back.scaleY = 1 / scaleX;
}

import type { DisplayObject } from '../../../../engine';

/**
 * Moves the background of a screen to the upper left corner of the stage and shows it in its original size, even if the
 * screen has been scaled down.
 */
export function coverScreen({ x, y, scaleX }: DisplayObject, back: DisplayObject): void {
  back.x = -x / scaleX;
  back.y = -y / scaleX;
  back.scaleX = 1 / scaleX;
  back.scaleY = 1 / scaleX;
}

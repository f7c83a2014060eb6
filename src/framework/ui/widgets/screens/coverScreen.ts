import type { DisplayObject } from '../../../../engine';

/** Stretches the background of a screen over the whole stage, even if the screen has been scaled down. */
export function coverScreen({ x, y, scaleX }: DisplayObject, back: DisplayObject): void {
  back.x = -x / scaleX;
  back.y = -y / scaleX;
  back.scaleX = 1 / scaleX;
  back.scaleY = 1 / scaleX;
}

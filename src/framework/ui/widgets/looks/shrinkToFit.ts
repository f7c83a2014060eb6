import type { DisplayObject } from '../../../../engine';

/**
 * Scales an object down if `size` exceeds `room`, and otherwise shows it at full size. Both are in the same unit, such as
 * pixels or a number of items. Returns the scale.
 */
export function shrinkToFit(part: DisplayObject, size: number, room: number): number {
  const scale = size > room ? room / size : 1;
  part.scaleX = scale;
  part.scaleY = scale;
  return scale;
}

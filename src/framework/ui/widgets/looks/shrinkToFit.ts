import type { DisplayObject } from '../../../../engine';

/**
 * Scales an object down if its `size` is greater than `maxSize`, and otherwise shows it at full size. Both sizes have
 * the same unit, such as pixels or the number of items. Returns the scale.
 */
export function shrinkToFit(part: DisplayObject, size: number, maxSize: number): number {
  const scale = size > maxSize ? maxSize / size : 1;
  part.scaleX = scale;
  part.scaleY = scale;
  return scale;
}

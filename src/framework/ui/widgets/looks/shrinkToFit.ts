import type { DisplayObject } from '../../../../engine';

/**
 * Scales an object by `maxSize / size` if `size` is greater than `maxSize`, and otherwise shows it at full size. Only
 * the ratio counts, so both can be lengths or numbers of items. Returns the scale.
 */
export function shrinkToFit(part: DisplayObject, size: number, maxSize: number): number {
  const scale = size > maxSize ? maxSize / size : 1;
  part.scaleX = scale;
  part.scaleY = scale;
  return scale;
}

import type { Image } from '../../engine';

/** Sets the background of a row. The images alternate, and the last row mirrors the first one. */
export function drawBand(back: Image, index: number, isLast: boolean, height: number): void {
  const isEven = index % 2 === 0;
  const plain = index === 0 ? 5 : isEven ? 6 : 3;
  back.source = `comS9_bg_an${isLast ? (isEven ? 5 : 2) : plain}_png`;
  back.height = height;
  const isFlipped = isLast && index > 0;
  back.scaleY = isFlipped ? -1 : 1;
  back.y = isFlipped ? height : 0;
}

import type { Image } from '../../engine';

/**
 * Sets the background of a row in a list. The images alternate. The image of the last row is upside down, because it
 * forms the lower edge of the list.
 */
export function drawBand(back: Image, index: number, isLast: boolean, height: number): void {
  const isEven = index % 2 === 0;
  let picture: number;
  if (isLast) picture = isEven ? 5 : 2;
  else if (index === 0) picture = 5;
  else picture = isEven ? 6 : 3;
  back.source = `comS9_bg_an${picture}_png`;
  back.height = height;
  back.scaleY = isLast ? -1 : 1;
  back.y = isLast ? height : 0;
}

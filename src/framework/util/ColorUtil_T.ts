import { clampColor } from '../../engine';

/** Converts colours (0xRRGGBB) to the notation used in markup: "#" and six digits. */
export class ColorUtil_T {
  static f_getColor(color: number): string {
    return `#${clampColor(color).toString(16).padStart(6, '0')}`;
  }

  static f_getHtmlColor(color: number): string {
    return ColorUtil_T.f_getColor(color);
  }
}

/** Same as `f_getColor`, but also accepts a string, which it returns unchanged. */
export function colorText(color: number | string): string {
  return typeof color === 'number' ? ColorUtil_T.f_getColor(color) : color;
}

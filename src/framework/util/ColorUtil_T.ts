import { plainColor } from '../../engine';

/** Colour numbers (0xRRGGBB) as the markup's attributes take them: "#" and six digits. */
export class ColorUtil_T {
  static f_getColor(color: number): string {
    return `#${plainColor(color).toString(16).padStart(6, '0')}`;
  }

  static f_getHtmlColor(color: number): string {
    return ColorUtil_T.f_getColor(color);
  }
}

/** A colour that may be a text already. */
export function colorText(color: number | string): string {
  return typeof color === 'number' ? ColorUtil_T.f_getColor(color) : color;
}

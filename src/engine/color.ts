/** Colours are numbers, 0xRRGGBB. Those above 0xFFFFFF mean white. */
export function plainColor(color: number): number {
  return color > 0xffffff ? 0xffffff : Math.max(0, color | 0);
}

/** Reads "#rrggbb", "0xrrggbb" and plain numbers. */
export function parseColor(text: string): number | undefined {
  const hex = /^\s*(?:#|0x)([0-9a-f]+)\s*$/i.exec(text);
  const color = hex ? Number.parseInt(hex[1], 16) : Number.parseInt(text, 10);
  return color >= 0 ? color : undefined;
}

/** The colour as a canvas and a style sheet take it. */
export function cssColor(color: number): string {
  return `#${plainColor(color).toString(16).padStart(6, '0')}`;
}

/** How light a colour looks, from 0 to 255. */
export function lightness(color: number): number {
  const c = plainColor(color);
  return 0.299 * (c >> 16) + 0.587 * ((c >> 8) & 255) + 0.114 * (c & 255);
}

/** Four rows of five: red, green, blue and alpha out of red, green, blue, alpha (0 to 1) and an offset (0 to 255). */
export class ColorMatrix {
  constructor(readonly matrix: readonly number[]) {}
}

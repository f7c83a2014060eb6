/** Clamps a colour to 0xRRGGBB. Values above 0xFFFFFF mean white. */
export function clampColor(color: number): number {
  return color > 0xffffff ? 0xffffff : Math.max(0, color | 0);
}

/** Parses "#rrggbb", "0xrrggbb" and decimal numbers. Returns undefined for empty texts and names such as "red". */
export function parseColor(text: string): number | undefined {
  const hex = /^\s*(?:#|0x)([0-9a-f]+)\s*$/i.exec(text);
  const color = hex ? Number.parseInt(hex[1], 16) : Number.parseInt(text, 10);
  return color >= 0 ? color : undefined;
}

/** Returns the colour in the notation of CSS and canvas. */
export function cssColor(color: number): string {
  return `#${clampColor(color).toString(16).padStart(6, '0')}`;
}

/** Returns the perceived brightness of a colour, 0 to 255. */
export function brightness(color: number): number {
  const c = clampColor(color);
  return 0.299 * (c >> 16) + 0.587 * ((c >> 8) & 255) + 0.114 * (c & 255);
}

/**
 * Filter that computes new colours. The matrix has 4 rows, one for each channel of the result: red, green, blue, alpha.
 * Each row has 5 numbers: the factors of the 4 old channels, and an offset on the scale from 0 to 255.
 */
export class ColorMatrix {
  constructor(readonly matrix: readonly number[]) {}
}

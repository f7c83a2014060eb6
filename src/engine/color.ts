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

/** Of white's light: letters that shine more are hard to read on a light ground. */
const MOST_SHINE = 0.15;
/** Letters that shine less, and are no ink, are hard to read on a dark one. */
const LEAST_SHINE = 0.3;
const GAMMA = 2.2;

const partsOf = (color: number) => [color >> 16, (color >> 8) & 255, color & 255].map((part) => part / 255);
const shineOf = ([r, g, b]: readonly number[]) => 0.2126 * r ** GAMMA + 0.7152 * g ** GAMMA + 0.0722 * b ** GAMMA;
function colorOf(parts: readonly number[]): number {
  const [r, g, b] = parts.map((part) => Math.round(part * 255));
  return (r << 16) | (g << 8) | b;
}

/** The colour, as dark as letters on a light ground must be. Yellow and white become brown. */
export function readableOnLight(color: number): number {
  const [r, g, b] = partsOf(color);
  const shine = shineOf([r, g, b]);
  if (shine <= MOST_SHINE) return color;
  const part = (MOST_SHINE / shine) ** (1 / GAMMA);
  const [warm, cold] = b > g ? [1.15, 0.9] : [0.8, 1.2];
  return colorOf([r * part ** warm, g * part, b * part ** cold]);
}
/** The colour, as light as letters on a dark ground must be, if it can be so without turning pale. Grey is dim on purpose. */
export function readableOnDark(color: number): number {
  const parts = partsOf(color);
  const shine = shineOf(parts);
  const isGrey = 2 * Math.min(...parts) > Math.max(...parts);
  if (isGrey || shine <= MOST_SHINE || shine >= LEAST_SHINE) return color;
  const more = Math.min((LEAST_SHINE / shine) ** (1 / GAMMA), 1 / Math.max(...parts));
  return colorOf(parts.map((part) => part * more));
}

/** Four rows of five: red, green, blue and alpha out of red, green, blue, alpha (0 to 1) and an offset (0 to 255). */
export class ColorMatrix {
  constructor(readonly matrix: readonly number[]) {}
}

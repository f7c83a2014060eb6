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

/** Highest luminance (0 to 1) at which letters are still easy to read on a light background. */
const MAX_LUMINANCE_ON_LIGHT = 0.15;
/** Lowest luminance (0 to 1) at which coloured letters are still easy to read on a dark background. */
const MIN_LUMINANCE_ON_DARK = 0.3;
const GAMMA = 2.2;

const channelsOf = (color: number) => [color >> 16, (color >> 8) & 255, color & 255].map((channel) => channel / 255);
const luminanceOf = ([r, g, b]: readonly number[]) => 0.2126 * r ** GAMMA + 0.7152 * g ** GAMMA + 0.0722 * b ** GAMMA;
function colorOf(channels: readonly number[]): number {
  const [r, g, b] = channels.map((channel) => Math.round(channel * 255));
  return (r << 16) | (g << 8) | b;
}

/** Darkens a text colour until it is readable on a light background. Yellow and white become brown. */
function readableOnLight(color: number): number {
  const [r, g, b] = channelsOf(color);
  const luminance = luminanceOf([r, g, b]);
  if (luminance <= MAX_LUMINANCE_ON_LIGHT) return color;
  const factor = (MAX_LUMINANCE_ON_LIGHT / luminance) ** (1 / GAMMA);
  // An exponent below 1 darkens a channel less, one above 1 darkens it more. So blue stays blue, and other colours get
  // warmer.
  const [redExponent, blueExponent] = b > g ? [1.15, 0.9] : [0.8, 1.2];
  return colorOf([r * factor ** redExponent, g * factor, b * factor ** blueExponent]);
}
/**
 * Brightens a text colour until it is readable on a dark background, as far as that is possible without losing its hue.
 * Does not change grey, which marks inactive text, and very dark colours, which are meant for light backgrounds.
 */
function readableOnDark(color: number): number {
  const channels = channelsOf(color);
  const luminance = luminanceOf(channels);
  const isGrey = 2 * Math.min(...channels) > Math.max(...channels);
  if (isGrey || luminance <= MAX_LUMINANCE_ON_LIGHT || luminance >= MIN_LUMINANCE_ON_DARK) return color;
  const factor = Math.min((MIN_LUMINANCE_ON_DARK / luminance) ** (1 / GAMMA), 1 / Math.max(...channels));
  return colorOf(channels.map((channel) => channel * factor));
}

/**
 * Adjusts the colour of a word so that it is readable. Guesses the background from `textColor`, the colour of the text
 * around the word:
 *
 * - If `onLight` is set or `textColor` is dark, the background is light, so the colour is darkened if necessary.
 * - Otherwise the background is dark. Highlighted words, which have an outline or a colour of their own, are brightened if
 *   necessary.
 */
export function readableTextColor(
  color: number,
  { textColor, onLight, isHighlighted }: { textColor: number; onLight: boolean; isHighlighted: boolean },
): number {
  if (onLight || readableOnLight(textColor) === textColor) return readableOnLight(color);
  return isHighlighted ? readableOnDark(color) : color;
}

/**
 * Filter that computes new colours. The matrix has 4 rows, one for each channel of the result: red, green, blue, alpha.
 * Each row has 5 numbers: the factors of the 4 old channels, and an offset on the scale from 0 to 255.
 */
export class ColorMatrix {
  constructor(readonly matrix: readonly number[]) {}
}

import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { type Canvas, createCanvas, GlobalFonts, loadImage, Path2D, type SKRSContext2D } from '@napi-rs/canvas';

/** Context of a canvas, with which all functions in this folder draw. */
export type Pen = SKRSContext2D;
/** Colours of a gradient, from top to bottom or from the centre to the edge. */
export type Colors = readonly string[];

/** Colours of the user interface: dark blue panels, golden borders, light plates with dark texts. */
export const style = {
  panel: ['#2c4780', '#1b2f5d', '#14234a'],
  night: ['#16254b', '#0d1731'],
  gold: ['#fff0c0', '#e9b95c', '#a8702c'],
  silver: ['#ffffff', '#b9c6dc', '#6b7c9e'],
  paper: ['#fbf3e2', '#ecdcbd'],
  edge: '#0a1228',
  ink: '#5d3b17',
  cream: '#fff3d5',
} as const;

/** Light, middle and dark colour of each quality. Quality 1 is white, 7 is gold, and 0 is grey for empty places. */
export const GRADES: readonly Colors[] = [
  ['#b5bfd1', '#707e99', '#434e68'],
  ['#dfe6f0', '#98a6bd', '#5a6781'],
  ['#9fe86a', '#46a83a', '#1f6526'],
  ['#7cc9ff', '#2f7fd6', '#184a90'],
  ['#dd9bff', '#9a48d8', '#582290'],
  ['#ffcf7a', '#ee8a25', '#96470d'],
  ['#ff9a8a', '#dd3a35', '#861620'],
  ['#fff3a0', '#f2c230', '#a36d0b'],
];

const require = createRequire(import.meta.url);
const FONT = 'World';
/** The client loads the same font on devices that have no Chinese font. */
const FONT_FILE = require.resolve('@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-400-normal.woff2');
GlobalFonts.registerFromPath(FONT_FILE, FONT);

export const newCanvas = (width: number, height: number): Canvas =>
  createCanvas(Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height)));

/**
 * Still pictures with more pixels than this are encoded with some loss of quality. Smaller ones are not, because their
 * thin golden lines would suffer.
 */
const MAX_LOSSLESS_PIXELS = 1_100_000;
/** Encodes a picture as WebP. Browsers detect the type by the content, so the extension of the file does not matter. */
export const encode = (canvas: Canvas): Promise<Buffer> =>
  canvas.encode('webp', canvas.width * canvas.height > MAX_LOSSLESS_PIXELS ? 85 : 100);
/** Encodes the pictures of an animation. Players cannot see the lower quality, and the files are a quarter as large. */
export const encodeMoving = (canvas: Canvas): Promise<Buffer> => canvas.encode('webp', 90);

/** Returns a number from 0 to 1 that looks random. The same text always gives the same number. */
export function pseudoRandom(text: string): number {
  let hash = 2166136261;
  for (const c of text) hash = Math.imul(hash ^ (c.codePointAt(0) ?? 0), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  return ((hash ^ (hash >>> 13)) >>> 0) / 4294967296;
}
/** Returns an entry of the list. The same text always gives the same entry. */
export function pick<T>(list: readonly T[], text: string): T {
  return list[Math.floor(pseudoRandom(text) * list.length)];
}

/** Creates a vertical gradient with evenly distributed colours. */
export function shade(pen: Pen, top: number, bottom: number, colors: Colors) {
  const gradient = pen.createLinearGradient(0, top, 0, bottom);
  for (const [i, color] of colors.entries())
    gradient.addColorStop(colors.length > 1 ? i / (colors.length - 1) : 0, color);
  return gradient;
}
/** Creates a radial gradient from the centre of a disc to its edge. */
export function glow(pen: Pen, x: number, y: number, radius: number, colors: Colors) {
  const gradient = pen.createRadialGradient(x, y, 0, x, y, radius);
  for (const [i, color] of colors.entries()) gradient.addColorStop(i / (colors.length - 1), color);
  return gradient;
}

export interface PlateLook {
  /** Radius of the rounded corners. */
  radius?: number;
  fill: Colors;
  /** Colours of the metal border. */
  rim?: Colors;
  /** Width of the border. */
  width?: number;
  /** Opacity of the white highlight on the upper half, 0 to 1. On large plates, the highlight fades out downwards. */
  shine?: number;
  /** If true, the highlight fades out within a few pixels. Use it for pictures that are stretched. */
  isSoft?: boolean;
}

/** Height of a soft highlight. */
const SOFT_SHINE_HEIGHT = 14;
/** Plates that are higher have no visible edge across their middle. */
const MAX_HEIGHT_WITH_EDGE = 110;
/** Draws a plate with a dark edge, a metal border and a highlight, for panels, buttons, frames and bars. */
export function plate(pen: Pen, x: number, y: number, w: number, h: number, look: PlateLook): void {
  const { radius = 8, fill, rim, width = rim ? 3 : 0, shine = 0.18, isSoft } = look;
  const box = (inset: number, color: string | CanvasGradient | ReturnType<typeof shade>) => {
    pen.fillStyle = color as string;
    pen.beginPath();
    pen.roundRect(
      x + inset,
      y + inset,
      w - 2 * inset,
      h - 2 * inset,
      Math.max(0, Math.min(radius, h / 2, w / 2) - inset),
    );
    pen.fill();
  };
  if (rim) {
    box(0, style.edge);
    box(1, shade(pen, y, y + h, rim));
    box(width, style.edge);
  }
  const inset = rim ? width + 1 : 0;
  box(inset, shade(pen, y + inset, y + h - inset, fill));
  if (!shine) return;
  pen.save();
  pen.clip();
  const light = `rgba(255,255,255,${shine})`;
  const shineHeight = isSoft ? SOFT_SHINE_HEIGHT : h * 0.46;
  const fades = isSoft || h > MAX_HEIGHT_WITH_EDGE;
  pen.fillStyle = fades ? shade(pen, y, y + shineHeight, [light, 'rgba(255,255,255,0)']) : light;
  pen.fillRect(x, y, w, shineHeight);
  pen.fillStyle = `rgba(255,255,255,${shine * 1.4})`;
  pen.fillRect(x, y + inset, w, 1.5);
  pen.restore();
}

export interface Lettering {
  /** Font size. */
  size: number;
  fill?: Colors;
  /** Colour of the outline. */
  edge?: string;
  /** Width of the outline. */
  width?: number;
}

/** Draws a text with its centre at (x, y). It becomes smaller if it is wider than `maxWidth`. */
export function write(pen: Pen, text: string, x: number, y: number, maxWidth: number, look: Lettering): void {
  const { fill = [style.cream], edge, width = Math.max(3, look.size / 7) } = look;
  pen.save();
  pen.font = `bold ${look.size}px ${FONT}`;
  const size = Math.min(look.size, (look.size * (maxWidth - (edge ? width : 0))) / pen.measureText(text).width);
  pen.font = `bold ${size}px ${FONT}`;
  pen.textAlign = 'center';
  pen.textBaseline = 'alphabetic';
  const base = y + size * 0.36;
  if (edge) {
    pen.lineJoin = 'round';
    pen.lineWidth = width;
    pen.strokeStyle = edge;
    pen.strokeText(text, x, base);
  }
  pen.fillStyle = shade(pen, base - size * 0.85, base + size * 0.1, fill);
  pen.fillText(text, x, base);
  pen.restore();
}

// Icons from two open icon sets: `game-icons` (one colour) and `fluent-emoji-flat` (coloured people, animals and
// buildings). The README names their authors.

interface IconSet {
  icons: Record<string, { body: string }>;
  aliases?: Record<string, { parent: string }>;
}
const iconSets = new Map<string, IconSet>();
function findIcon(set: string, name: string): { body: string } | undefined {
  let iconSet = iconSets.get(set);
  if (!iconSet) {
    iconSet = JSON.parse(readFileSync(require.resolve(`@iconify-json/${set}/icons.json`), 'utf8')) as IconSet;
    iconSets.set(set, iconSet);
  }
  return iconSet.icons[name] ?? iconSet.icons[iconSet.aliases?.[name]?.parent ?? ''];
}
/** Returns the SVG elements of an icon. */
function bodyOf(set: string, name: string): string {
  const icon = findIcon(set, name);
  if (!icon) {
    throw new Error(`The icon set ${set} has no "${name}"; see node_modules/@iconify-json/${set}/icons.json`);
  }
  return icon.body;
}

/** Returns the path of an icon of `game-icons` in a square of 512 × 512. Throws an error if there is no such icon. */
export const iconPath = (name: string): Path2D =>
  new Path2D([...bodyOf('game-icons', name).matchAll(/ d="([^"]+)"/g)].map((m) => m[1]).join(' '));

/** Draws an icon of `game-icons` with its upper left corner at (x, y). `edge` is the colour of its outline. */
export function symbol(
  pen: Pen,
  name: string,
  x: number,
  y: number,
  size: number,
  fill: Colors = style.gold,
  edge: string | null = style.edge,
): void {
  const path = iconPath(name);
  pen.save();
  pen.translate(x, y);
  pen.scale(size / 512, size / 512);
  if (edge) {
    pen.lineJoin = 'round';
    pen.lineWidth = Math.min(60, (512 / size) * Math.max(2, size / 16));
    pen.strokeStyle = edge;
    pen.stroke(path);
  }
  pen.fillStyle = shade(pen, 0, 512, fill);
  pen.fill(path);
  pen.restore();
}

const characterIcons = new Map<string, ReturnType<typeof loadImage>>();
const CHARACTER_SET = 'fluent-emoji-flat';
/** Parting in the hair of elves. `characterIcon` removes it, because above a headband it looks like a patch of skin. */
const PARTING = 'c-1.29 0-2.5-.64-3.22-1.7a.27.27 0 0 0-.47.06l-.08.19c-.23.57-.67 1.01-1.21 1.25';
export const hasCharacterIcon = (name: string): boolean => !!findIcon(CHARACTER_SET, name);
/**
 * Returns a coloured icon of a person, an animal or a face as a square picture. `change.drawing` can modify its SVG
 * elements. `change.key` must be different for each kind of change, because the pictures are cached.
 */
export function characterIcon(name: string, size = 256, change?: { key: string; drawing: (svg: string) => string }) {
  const key = `${name} ${size} ${change?.key}`;
  let image = characterIcons.get(key);
  if (!image) {
    const original = bodyOf(CHARACTER_SET, name).replace(PARTING, 'L12.19 7.29');
    const drawing = change?.drawing(original) ?? original;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 32 32">${drawing}</svg>`;
    image = loadImage(Buffer.from(svg));
    characterIcons.set(key, image);
  }
  return image;
}

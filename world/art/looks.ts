import type { Canvas } from '@napi-rs/canvas';
import { type Colors, newCanvas, type Pen, plate, style, symbol, write } from './canvas';
import { drawThing, type Thing } from './things';

/** Draws a picture of this size. Its upper left corner is at (0, 0). */
export type Draw = (pen: Pen, width: number, height: number) => void | Promise<void>;

/** How a picture looks: its size and the function that draws it. */
export interface Look {
  width: number;
  height: number;
  /** For pictures that the client stretches: widths of the margins that keep their size. */
  slices?: readonly [left: number, top: number, right: number, bottom: number];
  draw: Draw;
}

/**
 * Looks of all pictures whose names match a pattern. The function receives the name and the groups of the pattern. If
 * several families match, the first one applies.
 */
export type Family = readonly [names: RegExp, look: (name: string, ...groups: string[]) => Look];

export async function draw({ width, height, draw }: Look): Promise<Canvas> {
  const canvas = newCanvas(width, height);
  await draw(canvas.getContext('2d'), width, height);
  return canvas;
}

/** Creates the look of a picture that is not stretched. */
export const look = (width: number, height: number, draw: Draw): Look => ({ width, height, draw });
/** Picture as high as the screen. Shows the part of a drawing 1560 pixels high that begins at `top`. */
export const backdrop = (draw: Draw, top = 140, width = 720): Look =>
  look(width, 1280, (pen, w) => {
    pen.translate(0, -top);
    return draw(pen, w, 1560);
  });
/**
 * Creates the look of a picture that the client stretches. Its margins keep their size: `x` pixels at the left and
 * right, `y` pixels at the top and bottom.
 */
export const sliced = (width: number, height: number, x: number, y: number, draw: Draw): Look => ({
  ...look(width, height, draw),
  slices: [x, y, x, y],
});

/** Picture of an object. With a background (`back`), the object is smaller. */
export const thing = (width: number, height: number, [sign, hue]: Thing, back?: Draw): Look =>
  look(width, height, async (pen, w, h) => {
    await back?.(pen, w, h);
    drawThing(pen, [sign, hue], w / 2, h / 2, Math.min(w, h) * (back ? 0.58 : 0.94));
  });

/** Picture of an icon of the set `game-icons`. */
export const sign = (width: number, height: number, name: string, colors: Colors = style.gold): Look =>
  look(width, height, (pen, w, h) => {
    const size = Math.min(w, h) * 0.84;
    symbol(pen, name, (w - size) / 2, (h - size) / 2, size, colors);
  });

/** Colours, outline and font size of a text without a background. */
export interface Ink {
  fill: Colors;
  /** Colour of the outline. */
  edge?: string;
  size?: number;
}
export const inks = {
  title: { fill: ['#fffbe6', '#f2c86d'], edge: '#2a1808' },
  button: { fill: ['#ffffff', '#fff0cc'], edge: '#4a2a10' },
  tab: { fill: ['#e8f0ff', '#b9cbf2'], edge: '#101c40', size: 25 },
  chosenTab: { fill: ['#7a3c0c', '#4c2306'], edge: '#ffeebc', size: 25 },
  fire: { fill: ['#fffbe6', '#ffd75e', '#e0761c'], edge: '#3a1206' },
  /** For light backgrounds. */
  plain: { fill: ['#7a4a1e', '#4c2a0c'] },
} satisfies Record<string, Ink>;

/** Text without a background. By default, it is as high as the picture. */
export const lettering = (width: number, height: number, text: string, { size = height * 0.76, ...ink }: Ink): Look =>
  look(width, height, (pen, w, h) => write(pen, text, w / 2, h / 2, w, { size, ...ink }));

/** Stamp such as "claimed", "sold out" or "expired". */
export const stamp = (text: string): Look =>
  look(118, 74, (pen, w, h) => {
    pen.translate(w / 2, h / 2);
    pen.rotate(-0.22);
    pen.strokeStyle = '#d8423a';
    pen.lineWidth = 4;
    pen.strokeRect(-50, -19, 100, 38);
    write(pen, text, 0, 0, 92, { size: 27, fill: ['#f0655a', '#c92f2b'], edge: '#fff3e0', width: 2 });
  });

/** Small label in the corner of an icon. */
export const corner = (text: string, fill: Colors = ['#73c8ff', '#2f6cc8'], width = 60, height = 26): Look =>
  look(width, height, (pen, w, h) => {
    plate(pen, 0, 0, w, h, { radius: 7, fill, rim: style.gold, width: 2, shine: 0.2 });
    write(pen, text, w / 2, h / 2, w - 8, { size: 16, fill: ['#ffffff'], edge: '#5a1212', width: 3 });
  });

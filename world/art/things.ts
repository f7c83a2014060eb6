import { Path2D } from '@napi-rs/canvas';
import type { Hue } from '../content/goods';
import { type Colors, iconPath, type Pen } from './canvas';

// Draws the things of the game (items, currencies, runes and skills) in the same style: an icon with a soft gradient,
// light from the upper left, a dark outline and a small shadow.

/** Colours of a thing: from the light to the dark side, then the outline. */
export const HUES: Record<Hue, Colors> = {
  gold: ['#fff3b0', '#ffc63a', '#c97a12', '#4d2a05'],
  orange: ['#ffdfae', '#ff9a3c', '#c9541a', '#4a1a08'],
  red: ['#ffc2b4', '#f0503f', '#a01c2a', '#3f0812'],
  pink: ['#ffe0ee', '#f585b5', '#b23a7e', '#450f33'],
  purple: ['#ecd3ff', '#a968e6', '#5c2a9c', '#240c48'],
  blue: ['#d2f0ff', '#48a4f2', '#1e56b0', '#0a1f4a'],
  teal: ['#d0fff2', '#3cc9b4', '#13766f', '#05302f'],
  green: ['#e8ffc0', '#7cc93f', '#34801f', '#0f330c'],
  silver: ['#ffffff', '#c3d0e4', '#6c7d9d', '#1c2740'],
  brown: ['#ffe2bd', '#c48a52', '#774524', '#2e170a'],
};

/** Returns the hue that is closest to a colour such as "#c3d0e4". */
export function hueOf(color = '#c3d0e4'): Hue {
  /** Squared distance between the colours in the RGB space. */
  const distance = (other: string) =>
    [1, 3, 5].reduce((sum, position) => {
      const [a, b] = [color, other].map((c) => Number.parseInt(c.slice(position, position + 2), 16));
      return sum + (a - b) ** 2;
    }, 0);
  const hues = Object.entries(HUES).sort(([, a], [, b]) => distance(a[1]) - distance(b[1]));
  return hues[0][0] as Hue;
}

interface Shape {
  path: Path2D;
  /**
   * The path with its small holes filled. It is drawn behind `path` in the outline colour, which shows through the
   * small holes of `path`.
   */
  solid: Path2D;
  /** Centre of the path. */
  x: number;
  y: number;
  /** Length of its longer side. */
  size: number;
}
const shapes = new Map<string, Shape>();
function shapeOf(sign: string): Shape {
  const known = shapes.get(sign);
  if (known) return known;
  const path = iconPath(sign);
  const [left, top, right, bottom] = path.computeTightBounds();
  const size = Math.max(right - left, bottom - top);
  const solid = new Path2D();
  for (const part of path.toSVGString().split(/(?=M)/)) {
    const partPath = new Path2D(part);
    const [l, t, r, b] = partPath.computeTightBounds();
    if ((r - l) * (b - t) > size ** 2 * 0.1) continue;
    solid.addPath(partPath);
  }
  solid.addPath(path);
  const shape = { path, solid, x: (left + right) / 2, y: (top + bottom) / 2, size };
  shapes.set(sign, shape);
  return shape;
}

/** An object on a picture: an icon of the set `game-icons` and its colour. */
export type Thing = readonly [sign: string, hue: Hue];

/** Draws a thing with its centre at (x, y). `length` is the length of its longer side. */
export function drawThing(pen: Pen, [sign, hue]: Thing, x: number, y: number, length: number): void {
  const [light, middle, dark, rim] = HUES[hue];
  const { path, solid, ...box } = shapeOf(sign);
  const rimWidth = Math.max(1.5, length * 0.045);
  const scale = (length - 2 * rimWidth) / box.size;
  pen.save();
  pen.translate(x, y);
  pen.scale(scale, scale);
  pen.translate(-box.x, -box.y);
  pen.lineJoin = 'round';
  pen.lineWidth = (2 * rimWidth) / scale;
  pen.strokeStyle = rim;
  pen.fillStyle = rim;
  pen.save();
  pen.shadowColor = 'rgba(4,8,22,0.55)';
  pen.shadowBlur = length * 0.05;
  pen.shadowOffsetX = length * 0.02;
  pen.shadowOffsetY = length * 0.045;
  pen.stroke(path);
  pen.restore();
  pen.fill(solid);
  const half = box.size / 2;
  const upperLeft = [box.x - half, box.y - half] as const;
  const gradient = pen.createLinearGradient(...upperLeft, box.x + half * 0.7, box.y + half);
  for (const [i, color] of [light, middle, dark].entries()) gradient.addColorStop([0, 0.45, 1][i], color);
  pen.fillStyle = gradient;
  pen.fill(path);
  pen.restore();
}

import type { Colors, Pen } from './canvas';

// Draws the shapes of which costumes consist. They have a dark outline. `line` is its width; 0 for none.

export type Point = readonly [x: number, y: number];
export const OUTLINE = '#1b1433';

/** Draws a polygon. */
export function polygon(
  pen: Pen,
  color: string | CanvasGradient,
  points: readonly (readonly number[])[],
  line = 1.2,
): void {
  pen.beginPath();
  for (const [x, y] of points) pen.lineTo(x, y);
  pen.closePath();
  fillPath(pen, color, line);
}
/** Fills the current path and adds a dark outline. */
export function fillPath(pen: Pen, color: unknown, line = 1.2): void {
  pen.fillStyle = color as string;
  pen.fill();
  if (!line) return;
  pen.lineJoin = 'round';
  pen.lineWidth = line;
  pen.strokeStyle = OUTLINE;
  pen.stroke();
}
/** Creates a gradient from one point to another. */
export const gradientBetween = (pen: Pen, [x, y]: Point, [toX, toY]: Point, colors: Colors) => {
  const gradient = pen.createLinearGradient(x, y, toX, toY);
  for (const [i, color] of colors.entries()) gradient.addColorStop(i / (colors.length - 1), color);
  return gradient as unknown as CanvasGradient;
};
/** Calls `draw` with the origin at (x, y), rotated clockwise. */
export function rotated(pen: Pen, x: number, y: number, degrees: number, draw: () => void): void {
  pen.save();
  pen.translate(x, y);
  pen.rotate((degrees * Math.PI) / 180);
  draw();
  pen.restore();
}
/** Draws a leaf, feather or petal that points upwards from (0, 0). */
export function leaf(pen: Pen, length: number, width: number, color: unknown, line = 1): void {
  pen.beginPath();
  pen.moveTo(0, 0);
  pen.bezierCurveTo(width, -length * 0.25, width * 0.9, -length * 0.8, 0, -length);
  pen.bezierCurveTo(-width * 0.7, -length * 0.75, -width * 0.6, -length * 0.25, 0, 0);
  fillPath(pen, color, line);
}
export function flower(pen: Pen, x: number, y: number, size: number, [centre, petal]: Colors): void {
  for (let i = 0; i < 5; i++) rotated(pen, x, y, i * 72, () => leaf(pen, size, size * 0.5, petal, 0.8));
  pen.beginPath();
  pen.arc(x, y, size * 0.32, 0, 7);
  fillPath(pen, centre, 0.6);
}
export function star(pen: Pen, x: number, y: number, size: number, color: unknown, line = 0.8): void {
  pen.beginPath();
  for (let i = 0; i < 10; i++) {
    const [angle, radius] = [(i * Math.PI) / 5, i % 2 ? size * 0.45 : size];
    pen.lineTo(x + radius * Math.sin(angle), y - radius * Math.cos(angle));
  }
  pen.closePath();
  fillPath(pen, color, line);
}
export const gem = (pen: Pen, x: number, y: number, size: number, color: string) => {
  polygon(
    pen,
    color,
    [
      [x, y - size],
      [x + size * 0.75, y],
      [x, y + size],
      [x - size * 0.75, y],
    ],
    1,
  );
  polygon(
    pen,
    'rgba(255,255,255,0.7)',
    [
      [x, y - size * 0.7],
      [x + size * 0.2, y - size * 0.1],
      [x - size * 0.5, y],
    ],
    0,
  );
};
/** Parses lists of numbers, such as the points '0,-128 11,-86'. */
export const parseTuples = (text: string): number[][] => text.split(' ').map((tuple) => tuple.split(',').map(Number));

import { type Colors, glow, type Pen, pseudoRandom, shade } from './canvas';
import { disc } from './land';
import { landscape } from './scenery';

// Draws the lairs of bosses: a rock on which the boss stands, crags on both sides, and light behind him.

interface Rock {
  /** Colours of the stone: in the light, in the shade, and at the bottom. */
  stone: Colors;
  /** Colour of the light behind the boss, as red, green and blue. */
  shine: string;
}
/** Rocks by country, which is a kind of landscape: see `scenery.ts`. */
const rocks: Record<string, Rock> = {
  lava: { stone: ['#b98a86', '#6d3f4c', '#25121f'], shine: '255,140,60' },
  dusk: { stone: ['#b4add8', '#5f5a98', '#1f1b44'], shine: '255,190,130' },
  forest: { stone: ['#c2cfa8', '#66805f', '#1d3a34'], shine: '240,255,170' },
  snow: { stone: ['#f4faff', '#8fb2d8', '#2f5484'], shine: '200,236,255' },
  desert: { stone: ['#ffe3ae', '#bd8550', '#5a3420'], shine: '255,226,150' },
};
const rockOf = (country: string): Rock => rocks[country] ?? rocks.dusk;

type Point = readonly [x: number, y: number];
/** Fills a polygon. */
export function fillPolygon(
  pen: Pen,
  fill: string | CanvasGradient | ReturnType<typeof shade>,
  ...points: readonly Point[]
): void {
  pen.fillStyle = fill as string;
  pen.beginPath();
  for (const [x, y] of points) pen.lineTo(x, y);
  pen.closePath();
  pen.fill();
}

/** Draws a flat rock on which a figure stands. (x, y) is the position of its feet. */
export function rock(pen: Pen, x: number, y: number, radius: number, country: string): void {
  const { stone, shine } = rockOf(country);
  const [light, dark, bottom] = stone;
  /** Vertical radius of the round top, which looks flat from the side. */
  const flatRadius = radius * 0.21;
  pen.save();
  pen.translate(x, y + radius * 0.3);
  pen.scale(1, 0.26);
  pen.fillStyle = glow(pen, 0, 0, radius * 1.35, ['rgba(10,6,26,0.85)', 'rgba(10,6,26,0.6)', 'rgba(10,6,26,0)']);
  pen.fillRect(-2 * radius, -2 * radius, 4 * radius, 4 * radius);
  pen.restore();
  /** Number of faces at the front of the rock. */
  const FACES = 13;
  const upperEdge = (i: number, size = 1): Point => {
    const angle = Math.PI * (1 - i / FACES);
    const roughness = 1 + 0.06 * (pseudoRandom(`${country} rim ${i}`) - 0.5);
    return [x + Math.cos(angle) * radius * size * roughness, y + Math.sin(angle) * flatRadius * size];
  };
  const lowerEdge = (i: number): Point => {
    const [fx, fy] = upperEdge(i, 0.9);
    return [
      fx,
      fy + radius * (0.2 + 0.2 * Math.sin((i / FACES) * Math.PI) + 0.12 * pseudoRandom(`${country} foot ${i}`)),
    ];
  };
  for (let i = 0; i < FACES; i++) {
    const sides = shade(pen, y, y + radius * 0.55, i % 3 === 1 ? [light, dark, bottom] : [dark, dark, bottom]);
    fillPolygon(pen, sides, upperEdge(i), upperEdge(i + 1), lowerEdge(i + 1), lowerEdge(i));
  }
  pen.save();
  pen.beginPath();
  pen.ellipse(x, y, radius * 1.01, flatRadius, 0, 0, 7);
  pen.fillStyle = shade(pen, y - flatRadius, y + flatRadius, [dark, light]);
  pen.fill();
  pen.clip();
  for (let i = 0; i < 26; i++) {
    const [cx, cy] = [
      x + (pseudoRandom(`slab ${i}`) * 2 - 1) * radius,
      y + (pseudoRandom(`slab at ${i}`) * 2 - 1) * flatRadius,
    ];
    disc(
      pen,
      cx,
      cy,
      radius * (0.06 + 0.12 * pseudoRandom(`${i} slab`)),
      i % 2 ? 'rgba(255,250,235,0.14)' : 'rgba(20,12,44,0.13)',
      0.24,
    );
  }
  pen.translate(x, y);
  pen.scale(1, 0.21);
  pen.fillStyle = glow(pen, 0, 0, radius * 0.7, ['rgba(14,8,34,0.62)', 'rgba(14,8,34,0)']);
  pen.fillRect(-radius, -radius, 2 * radius, 2 * radius);
  pen.restore();
  pen.lineWidth = Math.max(2, radius * 0.014);
  pen.strokeStyle = `rgba(${shine},0.75)`;
  pen.beginPath();
  pen.ellipse(x, y, radius * 1.01, flatRadius, 0, 0.1, Math.PI - 0.1);
  pen.stroke();
}

/** Draws rays of light behind a figure. `light` is their colour as red, green and blue. */
export function rays(pen: Pen, x: number, y: number, radius: number, light: string): void {
  for (let i = 0; i < 14; i++) {
    const angle = (i / 14) * 6.283 + 0.2;
    const halfWidth = 0.07 + 0.07 * pseudoRandom(`ray ${i}`);
    const beam = glow(pen, x, y, radius, [`rgba(${light},0.3)`, `rgba(${light},0)`]);
    fillPolygon(
      pen,
      beam,
      [x, y],
      [x + Math.cos(angle - halfWidth) * radius, y + Math.sin(angle - halfWidth) * radius],
      [x + Math.cos(angle + halfWidth) * radius, y + Math.sin(angle + halfWidth) * radius],
    );
  }
  pen.fillStyle = glow(pen, x, y, radius * 0.75, [`rgba(${light},0.62)`, `rgba(${light},0.24)`, `rgba(${light},0)`]);
  pen.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
}

/** Draws dark rocks on both sides of the picture. They are highest at its edges. */
function crags(pen: Pen, width: number, top: number, bottom: number, { stone }: Rock, country: string): void {
  for (const side of [0, 1]) {
    /** Mirrors the x coordinate for the right side. */
    const mirrored = (x: number) => (side ? width - x : x);
    for (const [extent, depth, colors] of [
      [0.34, 0, [stone[1], stone[2]]],
      [0.22, 0.2, [stone[2], '#120b22']],
    ] as const) {
      const cragTop = top + (bottom - top) * depth;
      const points: Point[] = [[mirrored(-4), cragTop]];
      for (let i = 1; i <= 7; i++) {
        const progress = i / 7;
        const roughness = pseudoRandom(`${country} crag ${side} ${depth} ${i}`);
        points.push([
          mirrored(width * extent * (progress - 0.07 * roughness)),
          cragTop + (bottom - cragTop) * (progress ** 1.5 * 0.96 - 0.1 * roughness * (i % 2)),
        ]);
      }
      fillPolygon(
        pen,
        shade(pen, cragTop, bottom, colors),
        ...points,
        [mirrored(width * extent * 1.1), bottom],
        [mirrored(-4), bottom],
      );
    }
  }
}

export interface Lair {
  country: string;
  /** Position of the boss's feet. By default, they are in the middle of the screen's width. */
  x?: number;
  y: number;
  /** Radius of the rock on which the boss stands. */
  radius: number;
}
/** Draws the background of a full screen with a boss. Its lower part is dark, because the screen shows texts there. */
export function lair(pen: Pen, width: number, height: number, { country, x = width / 2, y, radius }: Lair): void {
  const colors = rockOf(country);
  const landscapeHeight = y / 0.72;
  landscape(pen, width, landscapeHeight, country, false);
  pen.fillStyle = shade(pen, 0, landscapeHeight, ['rgba(24,10,44,0.4)', 'rgba(30,12,44,0.12)', 'rgba(20,10,34,0.5)']);
  pen.fillRect(0, 0, width, landscapeHeight);
  rays(pen, x, y - radius * 0.8, radius * 2.1, colors.shine);
  crags(pen, width, y - radius * 1.5, y + radius * 0.7, colors, country);
  const floor = y - radius * 0.1;
  const bottomColor = colors.stone[2];
  pen.fillStyle = shade(pen, floor, landscapeHeight, [`${bottomColor}00`, `${bottomColor}d0`, bottomColor]);
  pen.fillRect(0, floor, width, landscapeHeight - floor);
  pen.fillStyle = shade(pen, landscapeHeight, height, [bottomColor, '#120b22', '#120b22']);
  pen.fillRect(0, landscapeHeight - 1, width, height);
  rock(pen, x, y, radius, country);
  embers(pen, width, y, radius, colors.shine);
}
/** Draws glowing sparks around the rock. */
function embers(pen: Pen, width: number, y: number, radius: number, light: string): void {
  for (let i = 0; i < 34; i++) {
    const size = 3 + 7 * pseudoRandom(`ember size ${i}`);
    const ex = pseudoRandom(`ember ${i}`) * width;
    const ey = y + radius * (0.5 - 2 * pseudoRandom(`ember at ${i}`));
    pen.fillStyle = glow(pen, ex, ey, size, ['rgba(255,250,220,0.9)', `rgba(${light},0)`]);
    pen.fillRect(ex - size, ey - size, 2 * size, 2 * size);
  }
}

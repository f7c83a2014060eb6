import { type Colors, glow, type Pen, pseudoRandom, shade } from './canvas';
import { disc } from './land';
import { landscape } from './scenery';

// Draws backgrounds for bosses: a rock below the boss, crags on both sides, and light behind him. The screen determines
// the position of his feet.

/** Colours of the stone (light, shade, depth), and of the light from below. */
interface Rock {
  stone: Colors;
  shine: string;
}
const rocks: Record<string, Rock> = {
  lava: { stone: ['#b98a86', '#6d3f4c', '#25121f'], shine: '255,140,60' },
  dusk: { stone: ['#b4add8', '#5f5a98', '#1f1b44'], shine: '255,190,130' },
  forest: { stone: ['#c2cfa8', '#66805f', '#1d3a34'], shine: '240,255,170' },
  snow: { stone: ['#f4faff', '#8fb2d8', '#2f5484'], shine: '200,236,255' },
  desert: { stone: ['#ffe3ae', '#bd8550', '#5a3420'], shine: '255,226,150' },
};
const rockOf = (country: string): Rock => rocks[country] ?? rocks.dusk;

type Spot = readonly [x: number, y: number];
/** Fills a polygon. */
export function facet(
  pen: Pen,
  fill: string | CanvasGradient | ReturnType<typeof shade>,
  ...spots: readonly Spot[]
): void {
  pen.fillStyle = fill as string;
  pen.beginPath();
  for (const [x, y] of spots) pen.lineTo(x, y);
  pen.closePath();
  pen.fill();
}

/** Draws a flat rock on which a figure stands. (x, y) is the position of its feet. */
export function rock(pen: Pen, x: number, y: number, radius: number, country: string): void {
  const { stone, shine } = rockOf(country);
  const [light, dark, deep] = stone;
  const flat = radius * 0.21;
  pen.save();
  pen.translate(x, y + radius * 0.3);
  pen.scale(1, 0.26);
  pen.fillStyle = glow(pen, 0, 0, radius * 1.35, ['rgba(10,6,26,0.85)', 'rgba(10,6,26,0.6)', 'rgba(10,6,26,0)']);
  pen.fillRect(-2 * radius, -2 * radius, 4 * radius, 4 * radius);
  pen.restore();
  const STEPS = 13;
  const rim = (i: number, grow = 1): Spot => {
    const turn = Math.PI * (1 - i / STEPS);
    const rough = 1 + 0.06 * (pseudoRandom(`${country} rim ${i}`) - 0.5);
    return [x + Math.cos(turn) * radius * grow * rough, y + Math.sin(turn) * flat * grow];
  };
  const foot = (i: number): Spot => {
    const [fx, fy] = rim(i, 0.9);
    return [
      fx,
      fy + radius * (0.2 + 0.2 * Math.sin((i / STEPS) * Math.PI) + 0.12 * pseudoRandom(`${country} foot ${i}`)),
    ];
  };
  for (let i = 0; i < STEPS; i++) {
    const sides = shade(pen, y, y + radius * 0.55, i % 3 === 1 ? [light, dark, deep] : [dark, dark, deep]);
    facet(pen, sides, rim(i), rim(i + 1), foot(i + 1), foot(i));
  }
  pen.save();
  pen.beginPath();
  pen.ellipse(x, y, radius * 1.01, flat, 0, 0, 7);
  pen.fillStyle = shade(pen, y - flat, y + flat, [dark, light]);
  pen.fill();
  pen.clip();
  for (let i = 0; i < 26; i++) {
    const [cx, cy] = [
      x + (pseudoRandom(`slab ${i}`) * 2 - 1) * radius,
      y + (pseudoRandom(`slab at ${i}`) * 2 - 1) * flat,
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
  pen.ellipse(x, y, radius * 1.01, flat, 0, 0.1, Math.PI - 0.1);
  pen.stroke();
}

/** Rays of light behind a figure. */
export function rays(pen: Pen, x: number, y: number, radius: number, light: string): void {
  for (let i = 0; i < 14; i++) {
    const turn = (i / 14) * 6.283 + 0.2;
    const half = 0.07 + 0.07 * pseudoRandom(`ray ${i}`);
    const beam = glow(pen, x, y, radius, [`rgba(${light},0.3)`, `rgba(${light},0)`]);
    facet(
      pen,
      beam,
      [x, y],
      [x + Math.cos(turn - half) * radius, y + Math.sin(turn - half) * radius],
      [x + Math.cos(turn + half) * radius, y + Math.sin(turn + half) * radius],
    );
  }
  pen.fillStyle = glow(pen, x, y, radius * 0.75, [`rgba(${light},0.62)`, `rgba(${light},0.24)`, `rgba(${light},0)`]);
  pen.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
}

/** Draws dark rocks on both sides of the picture, higher towards the edges. */
function crags(pen: Pen, width: number, from: number, to: number, { stone }: Rock, country: string): void {
  for (const side of [0, 1]) {
    const at = (x: number) => (side ? width - x : x);
    for (const [reach, high, colors] of [
      [0.34, 0, [stone[1], stone[2]]],
      [0.22, 0.2, [stone[2], '#120b22']],
    ] as const) {
      const top = from + (to - from) * high;
      const spots: Spot[] = [[at(-4), top]];
      for (let i = 1; i <= 7; i++) {
        const part = i / 7;
        const rough = pseudoRandom(`${country} crag ${side} ${high} ${i}`);
        spots.push([
          at(width * reach * (part - 0.07 * rough)),
          top + (to - top) * (part ** 1.5 * 0.96 - 0.1 * rough * (i % 2)),
        ]);
      }
      facet(pen, shade(pen, top, to, colors), ...spots, [at(width * reach * 1.1), to], [at(-4), to]);
    }
  }
}

export interface Lair {
  country: string;
  /** Position of the feet. */
  x?: number;
  y: number;
  /** Radius of the rock. */
  radius: number;
}
/** Draws the full-screen background for a boss. The lower part is dark, because texts are displayed there. */
export function lair(pen: Pen, width: number, height: number, { country, x = width / 2, y, radius }: Lair): void {
  const own = rockOf(country);
  const end = y / 0.72;
  landscape(pen, width, end, country, false);
  pen.fillStyle = shade(pen, 0, end, ['rgba(24,10,44,0.4)', 'rgba(30,12,44,0.12)', 'rgba(20,10,34,0.5)']);
  pen.fillRect(0, 0, width, end);
  rays(pen, x, y - radius * 0.8, radius * 2.1, own.shine);
  crags(pen, width, y - radius * 1.5, y + radius * 0.7, own, country);
  const floor = y - radius * 0.1;
  const deep = own.stone[2];
  pen.fillStyle = shade(pen, floor, end, [`${deep}00`, `${deep}d0`, deep]);
  pen.fillRect(0, floor, width, end - floor);
  pen.fillStyle = shade(pen, end, height, [deep, '#120b22', '#120b22']);
  pen.fillRect(0, end - 1, width, height);
  rock(pen, x, y, radius, country);
  embers(pen, width, y, radius, own.shine);
}
function embers(pen: Pen, width: number, y: number, radius: number, light: string): void {
  for (let i = 0; i < 34; i++) {
    const size = 3 + 7 * pseudoRandom(`ember size ${i}`);
    const ex = pseudoRandom(`ember ${i}`) * width;
    const ey = y + radius * (0.5 - 2 * pseudoRandom(`ember at ${i}`));
    pen.fillStyle = glow(pen, ex, ey, size, ['rgba(255,250,220,0.9)', `rgba(${light},0)`]);
    pen.fillRect(ex - size, ey - size, 2 * size, 2 * size);
  }
}

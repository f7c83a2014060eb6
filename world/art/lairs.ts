import { type Colors, chance, glow, type Pen, pick, shade, style, symbol } from './canvas';
import { disc } from './land';
import { landscape } from './scenery';

// Where somebody great stands: a rock under him, crags on both sides, and light behind him. His feet are at a place that
// the screen gives him.

/** Of the stone: its light side, its shade, its depth; and what shines from below. */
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
function facet(pen: Pen, fill: string | CanvasGradient | ReturnType<typeof shade>, ...spots: readonly Spot[]): void {
  pen.fillStyle = fill as string;
  pen.beginPath();
  for (const [x, y] of spots) pen.lineTo(x, y);
  pen.closePath();
  pen.fill();
}

/** A flat rock with room for somebody on it, who stands on its middle. */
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
    const rough = 1 + 0.06 * (chance(`${country} rim ${i}`) - 0.5);
    return [x + Math.cos(turn) * radius * grow * rough, y + Math.sin(turn) * flat * grow];
  };
  const foot = (i: number): Spot => {
    const [fx, fy] = rim(i, 0.9);
    return [fx, fy + radius * (0.2 + 0.2 * Math.sin((i / STEPS) * Math.PI) + 0.12 * chance(`${country} foot ${i}`))];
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
    const [cx, cy] = [x + (chance(`slab ${i}`) * 2 - 1) * radius, y + (chance(`slab at ${i}`) * 2 - 1) * flat];
    disc(
      pen,
      cx,
      cy,
      radius * (0.06 + 0.12 * chance(`${i} slab`)),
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

/** Light that comes from behind somebody. */
export function rays(pen: Pen, x: number, y: number, radius: number, light: string): void {
  for (let i = 0; i < 14; i++) {
    const turn = (i / 14) * 6.283 + 0.2;
    const half = 0.07 + 0.07 * chance(`ray ${i}`);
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

/** Dark rocks that frame the view, higher towards the edges. */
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
        const rough = chance(`${country} crag ${side} ${high} ${i}`);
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
  /** Where the feet are. */
  x?: number;
  y: number;
  /** Of the rock. */
  radius: number;
}
/** The place of a boss, for the back of a whole screen; below him it is dark, for what there is to read. */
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
    const size = 3 + 7 * chance(`ember size ${i}`);
    const ex = chance(`ember ${i}`) * width;
    const ey = y + radius * (0.5 - 2 * chance(`ember at ${i}`));
    pen.fillStyle = glow(pen, ex, ey, size, ['rgba(255,250,220,0.9)', `rgba(${light},0)`]);
    pen.fillRect(ex - size, ey - size, 2 * size, 2 * size);
  }
}

/** Hangs from a pole that stands in the ground. */
export function banner(pen: Pen, x: number, y: number, high: number, colors: Colors, sign: string): void {
  const wide = high * 0.36;
  pen.fillStyle = shade(pen, y - high, y, style.gold);
  pen.fillRect(x - 3, y - high, 6, high);
  disc(pen, x, y - high, 8, style.gold[1], 1);
  pen.fillRect(x - wide * 0.62, y - high * 0.94, wide * 1.24, 6);
  const top = y - high * 0.92;
  const cloth = shade(pen, top, y - high * 0.2, colors);
  facet(
    pen,
    '#1b1433',
    [x - wide / 2 - 3, top],
    [x + wide / 2 + 3, top],
    [x + wide / 2 + 3, y - high * 0.25],
    [x, y - high * 0.14],
    [x - wide / 2 - 3, y - high * 0.25],
  );
  facet(
    pen,
    cloth,
    [x - wide / 2, top],
    [x + wide / 2, top],
    [x + wide / 2, y - high * 0.27],
    [x, y - high * 0.17],
    [x - wide / 2, y - high * 0.27],
  );
  symbol(pen, sign, x - wide * 0.36, top + high * 0.14, wide * 0.72);
}

/** A drum of marble in a golden rim, for somebody who is shown. */
export function pedestal(pen: Pen, x: number, y: number, radius: number, [light, middle, dark]: Colors): void {
  const flat = radius * 0.2;
  const high = radius * 0.34;
  disc(pen, x, y + high * 1.25, radius * 1.24, 'rgba(8,6,26,0.5)', 0.24);
  for (const [grow, drop, deep, colors] of [
    [1.1, high * 0.62, high * 0.5, ['#57508f', '#25204f']],
    [0.96, 0, high * 0.7, ['#8a83bd', '#3b3570']],
  ] as const) {
    pen.fillStyle = shade(pen, y + drop, y + drop + deep, colors);
    pen.beginPath();
    pen.ellipse(x, y + drop + deep, radius * grow, flat * grow, 0, 0, Math.PI);
    pen.lineTo(x - radius * grow, y + drop);
    pen.lineTo(x + radius * grow, y + drop);
    pen.fill();
    disc(pen, x, y + drop, radius * grow, dark, 0.2);
    disc(
      pen,
      x,
      y + drop - 1,
      radius * grow * 0.99,
      shade(pen, y + drop - flat, y + drop + flat, [middle, light]),
      0.2,
    );
    disc(
      pen,
      x,
      y + drop - 1,
      radius * grow * 0.9,
      shade(pen, y + drop - flat, y + drop + flat, ['#7b74b0', '#c9c4ea']),
      0.2,
    );
  }
}

const STEP: Colors = ['#8b83b4', '#5d568c', '#37325f'];

/** A step of an arena, a little lower in the middle; behind its edge there is room to stand. */
export function step(pen: Pen, w: number, y: number): void {
  const bow = 26;
  const line = (drop: number) => {
    pen.beginPath();
    pen.moveTo(0, y - bow + drop);
    pen.quadraticCurveTo(w / 2, y + bow + drop, w, y - bow + drop);
    pen.lineTo(w, y + 160);
    pen.lineTo(0, y + 160);
    pen.closePath();
  };
  line(-34);
  pen.fillStyle = shade(pen, y - 50, y + 20, ['#6a639a', '#a9a1cf']);
  pen.fill();
  line(18);
  pen.fillStyle = shade(pen, y, y + 70, STEP);
  pen.fill();
  pen.lineWidth = 3;
  pen.strokeStyle = 'rgba(255,226,170,0.55)';
  pen.beginPath();
  pen.moveTo(0, y - bow + 18);
  pen.quadraticCurveTo(w / 2, y + bow + 18, w, y - bow + 18);
  pen.stroke();
  pen.strokeStyle = 'rgba(27,20,51,0.4)';
  pen.lineWidth = 2;
  for (let i = 0; i < 13; i++) {
    const x = (i + 0.5) * (w / 13);
    const part = x / w;
    const top = y + 19 + bow * (4 * part * (1 - part) - 1);
    pen.beginPath();
    pen.moveTo(x, top);
    pen.lineTo(x + (x - w / 2) * 0.05, top + 26);
    pen.stroke();
  }
}

/** Its wall and floor, and what hangs between the arches. */
const CHAMBERS: readonly { wall: Colors; floor: Colors; cloth: Colors }[] = [
  { wall: ['#5f79b8', '#34508c', '#1b2c5c'], floor: ['#8a9cd0', '#2c3f78'], cloth: ['#f2666a', '#b3273c', '#6a1230'] },
  { wall: ['#a37a5c', '#6b4638', '#352238'], floor: ['#c79a6c', '#4a2e34'], cloth: ['#7fb0f2', '#2f5cb0', '#16306e'] },
  { wall: ['#8470b4', '#51408a', '#261d54'], floor: ['#a594d0', '#3a2d6e'], cloth: ['#ffd978', '#c98a2c', '#7a4514'] },
  { wall: ['#5a9a92', '#2f6470', '#173448'], floor: ['#8cc0b4', '#25505c'], cloth: ['#f2a05c', '#c0562c', '#6e2414'] },
];
const EMBLEMS = ['crown', 'round-star', 'laurel-crown', 'lion'];
/** A hall that looks out upon its country: for what happens inside, unless somebody draws its own room. */
export function chamber(pen: Pen, width: number, height: number, name: string): void {
  const { wall, floor, cloth } = pick(CHAMBERS, `hall ${name}`);
  const middle = width / 2;
  const ground = height * 0.6;
  const arches = [
    { x: middle, half: width * 0.2, top: height * 0.3 },
    { x: width * 0.06, half: width * 0.12, top: height * 0.34 },
    { x: width * 0.94, half: width * 0.12, top: height * 0.34 },
  ];
  landscape(pen, width, ground * 1.36, name, false);
  pen.fillStyle = shade(pen, 0, ground, wall);
  pen.beginPath();
  pen.rect(0, 0, width, ground);
  for (const { x, half, top } of arches) {
    pen.moveTo(x - half, ground);
    pen.lineTo(x - half, top);
    pen.arc(x, top, half, Math.PI, 0);
    pen.lineTo(x + half, ground);
  }
  pen.fill('evenodd');
  for (const { x, half, top } of arches) {
    for (const [line, color] of [
      [18, '#1b1433'],
      [13, style.gold[2]],
      [6, style.gold[0]],
    ] as const) {
      pen.lineWidth = line;
      pen.strokeStyle = color;
      pen.beginPath();
      pen.moveTo(x - half, ground);
      pen.lineTo(x - half, top);
      pen.arc(x, top, half, Math.PI, 0);
      pen.lineTo(x + half, ground);
      pen.stroke();
    }
  }
  for (const side of [-1, 1]) {
    const x = middle + side * width * 0.265;
    pen.fillStyle = glow(pen, x, height * 0.1, 150, ['rgba(255,226,150,0.6)', 'rgba(255,210,120,0)']);
    pen.fillRect(x - 150, 0, 300, 300);
    pen.fillStyle = '#1b1433';
    pen.fillRect(x - 2, 0, 4, height * 0.085);
    disc(pen, x, height * 0.1, 22, '#1b1433', 1.1);
    disc(pen, x, height * 0.1, 18, glow(pen, x, height * 0.1, 18, ['#ffffff', '#ffe08a', '#f0a040']), 1.1);
    banner(pen, x, ground - 30, height * 0.24, cloth, pick(EMBLEMS, name));
  }
  pen.fillStyle = shade(pen, ground, height, floor);
  pen.fillRect(0, ground, width, height - ground);
  pen.strokeStyle = 'rgba(16,10,40,0.28)';
  pen.lineWidth = 3;
  pen.beginPath();
  for (let i = -12; i <= 12; i++) {
    pen.moveTo(middle + i * 50, ground);
    pen.lineTo(middle + i * 150, height);
  }
  for (let i = 0; i < 8; i++) {
    const y = ground + (height - ground) * (i / 8) ** 1.7;
    pen.moveTo(0, y);
    pen.lineTo(width, y);
  }
  pen.stroke();
  facet(
    pen,
    style.gold[1],
    [middle - 76, ground],
    [middle + 76, ground],
    [middle + 236, height],
    [middle - 236, height],
  );
  facet(
    pen,
    shade(pen, ground, height, [cloth[2], cloth[1]]),
    [middle - 68, ground],
    [middle + 68, ground],
    [middle + 214, height],
    [middle - 214, height],
  );
  pen.fillStyle = glow(pen, middle, ground, width * 0.6, ['rgba(255,240,200,0.4)', 'rgba(255,230,170,0)']);
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = shade(pen, height * 0.72, height, ['rgba(10,8,34,0)', 'rgba(10,8,34,0.6)']);
  pen.fillRect(0, height * 0.72, width, height);
}

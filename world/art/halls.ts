import { type Colors, glow, type Pen, pick, shade, style, symbol } from './canvas';
import { rimmed } from './frames';
import { fillPolygon, rays } from './lairs';
import { disc } from './land';
import type { Draw } from './looks';
import { landscape } from './scenery';

// Draws buildings and objects around figures: halls, steps, pedestals and banners.

/** Draws a banner on a pole that stands on the ground. */
export function banner(pen: Pen, x: number, y: number, height: number, colors: Colors, sign: string): void {
  const width = height * 0.36;
  pen.fillStyle = shade(pen, y - height, y, style.gold);
  pen.fillRect(x - 3, y - height, 6, height);
  disc(pen, x, y - height, 8, style.gold[1], 1);
  pen.fillRect(x - width * 0.62, y - height * 0.94, width * 1.24, 6);
  const top = y - height * 0.92;
  const cloth = shade(pen, top, y - height * 0.2, colors);
  fillPolygon(
    pen,
    '#1b1433',
    [x - width / 2 - 3, top],
    [x + width / 2 + 3, top],
    [x + width / 2 + 3, y - height * 0.25],
    [x, y - height * 0.14],
    [x - width / 2 - 3, y - height * 0.25],
  );
  fillPolygon(
    pen,
    cloth,
    [x - width / 2, top],
    [x + width / 2, top],
    [x + width / 2, y - height * 0.27],
    [x, y - height * 0.17],
    [x - width / 2, y - height * 0.27],
  );
  symbol(pen, sign, x - width * 0.36, top + height * 0.14, width * 0.72);
}

/** Draws a round marble pedestal with a border in the given colours. */
export function pedestal(pen: Pen, x: number, y: number, radius: number, [light, middle, dark]: Colors): void {
  /** Vertical radius of the discs, which are seen from the side. */
  const flatRadius = radius * 0.2;
  const height = radius * 0.34;
  disc(pen, x, y + height * 1.25, radius * 1.24, 'rgba(8,6,26,0.5)', 0.24);
  for (const [size, drop, thickness, colors] of [
    [1.1, height * 0.62, height * 0.5, ['#57508f', '#25204f']],
    [0.96, 0, height * 0.7, ['#8a83bd', '#3b3570']],
  ] as const) {
    pen.fillStyle = shade(pen, y + drop, y + drop + thickness, colors);
    pen.beginPath();
    pen.ellipse(x, y + drop + thickness, radius * size, flatRadius * size, 0, 0, Math.PI);
    pen.lineTo(x - radius * size, y + drop);
    pen.lineTo(x + radius * size, y + drop);
    pen.fill();
    disc(pen, x, y + drop, radius * size, dark, 0.2);
    disc(
      pen,
      x,
      y + drop - 1,
      radius * size * 0.99,
      shade(pen, y + drop - flatRadius, y + drop + flatRadius, [middle, light]),
      0.2,
    );
    disc(
      pen,
      x,
      y + drop - 1,
      radius * size * 0.9,
      shade(pen, y + drop - flatRadius, y + drop + flatRadius, ['#7b74b0', '#c9c4ea']),
      0.2,
    );
  }
}

const STEP_COLORS: Colors = ['#8b83b4', '#5d568c', '#37325f'];

/** Draws a slightly curved step of an arena. Figures can stand on it. Its front edge is at about `y`. */
export function step(pen: Pen, w: number, y: number): void {
  /** Height of the curve. */
  const bow = 26;
  const setPath = (drop: number) => {
    pen.beginPath();
    pen.moveTo(0, y - bow + drop);
    pen.quadraticCurveTo(w / 2, y + bow + drop, w, y - bow + drop);
    pen.lineTo(w, y + 160);
    pen.lineTo(0, y + 160);
    pen.closePath();
  };
  setPath(-34);
  pen.fillStyle = shade(pen, y - 50, y + 20, ['#6a639a', '#a9a1cf']);
  pen.fill();
  setPath(18);
  pen.fillStyle = shade(pen, y, y + 70, STEP_COLORS);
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
    const position = x / w;
    const top = y + 19 + bow * (4 * position * (1 - position) - 1);
    pen.beginPath();
    pen.moveTo(x, top);
    pen.lineTo(x + (x - w / 2) * 0.05, top + 26);
    pen.stroke();
  }
}

/** Draws the floor of an arena below its steps. Uses the current fill colour. */
export function arenaFloor(pen: Pen, w: number, h: number, y: number): void {
  pen.beginPath();
  pen.moveTo(0, y);
  pen.quadraticCurveTo(w / 2, y + 52, w, y);
  pen.lineTo(w, h);
  pen.lineTo(0, h);
  pen.fill();
}

/** Colours of halls: the wall, the floor and the banners between the arches. */
const CHAMBERS: readonly { wall: Colors; floor: Colors; cloth: Colors }[] = [
  { wall: ['#5f79b8', '#34508c', '#1b2c5c'], floor: ['#8a9cd0', '#2c3f78'], cloth: ['#f2666a', '#b3273c', '#6a1230'] },
  { wall: ['#a37a5c', '#6b4638', '#352238'], floor: ['#c79a6c', '#4a2e34'], cloth: ['#7fb0f2', '#2f5cb0', '#16306e'] },
  { wall: ['#8470b4', '#51408a', '#261d54'], floor: ['#a594d0', '#3a2d6e'], cloth: ['#ffd978', '#c98a2c', '#7a4514'] },
  { wall: ['#5a9a92', '#2f6470', '#173448'], floor: ['#8cc0b4', '#25505c'], cloth: ['#f2a05c', '#c0562c', '#6e2414'] },
];
/** Symbols on the banners. */
const EMBLEMS = ['crown', 'round-star', 'laurel-crown', 'lion'];
/** Arched opening in the wall. */
interface Arch {
  /** Centre of the opening. */
  x: number;
  /** Half of its width. */
  half: number;
  /** y coordinate at which the round part begins. */
  top: number;
}
/** Adds an arch to the current path. */
function archPath(pen: Pen, { x, half, top }: Arch, ground: number): void {
  pen.moveTo(x - half, ground);
  pen.lineTo(x - half, top);
  pen.arc(x, top, half, Math.PI, 0);
  pen.lineTo(x + half, ground);
}
function drawWall(pen: Pen, width: number, ground: number, arches: readonly Arch[], wall: Colors): void {
  pen.fillStyle = shade(pen, 0, ground, wall);
  pen.beginPath();
  pen.rect(0, 0, width, ground);
  for (const arch of arches) archPath(pen, arch, ground);
  pen.fill('evenodd');
  for (const arch of arches) {
    for (const [line, color] of [
      [18, '#1b1433'],
      [13, style.gold[2]],
      [6, style.gold[0]],
    ] as const) {
      pen.lineWidth = line;
      pen.strokeStyle = color;
      pen.beginPath();
      archPath(pen, arch, ground);
      pen.stroke();
    }
  }
}
/** Draws a lamp that hangs from the ceiling. */
function lamp(pen: Pen, x: number, y: number): void {
  pen.fillStyle = glow(pen, x, y, 150, ['rgba(255,226,150,0.6)', 'rgba(255,210,120,0)']);
  pen.fillRect(x - 150, 0, 300, 300);
  pen.fillStyle = '#1b1433';
  pen.fillRect(x - 2, 0, 4, y * 0.85);
  disc(pen, x, y, 22, '#1b1433', 1.1);
  disc(pen, x, y, 18, glow(pen, x, y, 18, ['#ffffff', '#ffe08a', '#f0a040']), 1.1);
}
/** Draws a tiled floor with a carpet that leads to the middle arch. */
function drawFloor(pen: Pen, width: number, from: number, height: number, floor: Colors, cloth: Colors): void {
  const middle = width / 2;
  pen.fillStyle = shade(pen, from, height, floor);
  pen.fillRect(0, from, width, height - from);
  pen.strokeStyle = 'rgba(16,10,40,0.28)';
  pen.lineWidth = 3;
  pen.beginPath();
  for (let i = -12; i <= 12; i++) {
    pen.moveTo(middle + i * 50, from);
    pen.lineTo(middle + i * 150, height);
  }
  for (let i = 0; i < 8; i++) {
    const y = from + (height - from) * (i / 8) ** 1.7;
    pen.moveTo(0, y);
    pen.lineTo(width, y);
  }
  pen.stroke();
  for (const [far, near, fill] of [
    [76, 236, style.gold[1]],
    [68, 214, shade(pen, from, height, [cloth[2], cloth[1]])],
  ] as const) {
    fillPolygon(
      pen,
      fill,
      [middle - far, from],
      [middle + far, from],
      [middle + near, height],
      [middle - near, height],
    );
  }
}

/**
 * Draws a hall with a view of a landscape. This is the default background of screens. `name` determines the colours and
 * the landscape.
 */
export function chamber(pen: Pen, width: number, height: number, name: string): void {
  const { wall, floor, cloth } = pick(CHAMBERS, `hall ${name}`);
  const middle = width / 2;
  /** y coordinate at which the floor begins. */
  const floorTop = height * 0.6;
  const arches = [
    // The middle arch is low, because tabs and the page below them cover the upper part of the hall.
    { x: middle, half: width * 0.2, top: height * 0.37 },
    { x: width * 0.06, half: width * 0.12, top: height * 0.34 },
    { x: width * 0.94, half: width * 0.12, top: height * 0.34 },
  ];
  landscape(pen, width, floorTop * 1.36, name, false);
  drawWall(pen, width, floorTop, arches, wall);
  for (const side of [-1, 1]) {
    const x = middle + side * width * 0.265;
    lamp(pen, x, height * 0.1);
    banner(pen, x, floorTop - 30, height * 0.24, cloth, pick(EMBLEMS, name));
  }
  drawFloor(pen, width, floorTop, height, floor, cloth);
  pen.fillStyle = glow(pen, middle, floorTop, width * 0.6, ['rgba(255,240,200,0.4)', 'rgba(255,230,170,0)']);
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = shade(pen, height * 0.72, height, ['rgba(10,8,34,0)', 'rgba(10,8,34,0.6)']);
  pen.fillRect(0, height * 0.72, width, height);
}

/** Niche with light behind an empty pedestal. The client shows a figure or a thing on it. */
export const niche: Draw = rimmed((pen, w, h) => {
  const middle = w / 2;
  pen.fillStyle = shade(pen, 0, h, ['#4a3a94', '#2b2468', '#150f3a']);
  pen.fillRect(0, 0, w, h);
  rays(pen, middle, h * 0.44, w * 0.46, '255,214,140');
  for (const side of [-1, 1]) {
    for (const [distance, columnWidth, colors] of [
      [0.46, 0.08, ['#8a80c4', '#4c4290', '#241c54']],
      [0.32, 0.05, ['#6a5fac', '#3c3380', '#1e174a']],
    ] as const) {
      const [x, half] = [middle + side * w * distance, (w * columnWidth) / 2];
      pen.fillStyle = '#140e34';
      pen.fillRect(x - half - 3, 0, 2 * half + 6, h);
      pen.fillStyle = shade(pen, 0, h, colors);
      pen.fillRect(x - half, 0, 2 * half, h);
      pen.fillStyle = 'rgba(255,226,170,0.3)';
      pen.fillRect(side < 0 ? x + half - 5 : x - half, 0, 5, h);
    }
    banner(pen, middle + side * w * 0.39, h, h * 0.86, CHAMBERS[0].cloth, EMBLEMS[0]);
  }
  pen.fillStyle = shade(pen, h * 0.5, h, ['rgba(12,8,36,0)', 'rgba(12,8,36,0.8)']);
  pen.fillRect(0, h * 0.5, w, h);
  pedestal(pen, middle, h * 0.8, h * 0.42, style.gold);
});

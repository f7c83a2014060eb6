import { type Colors, glow, type Pen, shade, style, symbol } from '../../../art/canvas';
import { disc, hollow } from '../../../art/frames';
import { type Draw, type Family, inks, lettering, look, thing } from '../../../art/looks';
import type { Thing } from '../../../art/things';

const FULL_TURN = 2 * Math.PI;
const SLOTS = 10;

/** The face of a wheel: a golden ring with lamps, and ten sectors in two alternating colours. */
const face =
  (odd: Colors, even: Colors): Draw =>
  (pen, w, h) => {
    const r = w / 2;
    pen.translate(r, h / 2);
    disc(pen, 0, 0, r * 0.995, style.edge);
    disc(pen, 0, 0, r * 0.985, shade(pen, -r, r, style.gold));
    disc(pen, 0, 0, r * 0.935, style.edge);
    for (let i = 0; i < SLOTS; i++) {
      pen.fillStyle = glow(pen, 0, 0, r * 0.92, i % 2 ? odd : even);
      pen.beginPath();
      pen.moveTo(0, 0);
      pen.arc(0, 0, r * 0.925, ((i - 0.5) / SLOTS - 0.25) * FULL_TURN, ((i + 0.5) / SLOTS - 0.25) * FULL_TURN);
      pen.fill();
      pen.lineWidth = 2.5;
      pen.strokeStyle = '#c98f3c';
      pen.stroke();
    }
    for (let i = 0; i < 2 * SLOTS; i++) {
      const angle = ((i + 0.5) / (2 * SLOTS)) * FULL_TURN;
      const [x, y] = [Math.cos(angle) * r * 0.96, Math.sin(angle) * r * 0.96];
      disc(pen, x, y, 6.5, '#6b3a10');
      disc(pen, x, y, 5, i % 2 ? '#fffbe0' : '#ff9a4a');
    }
    disc(pen, 0, 0, r * 0.39, style.edge);
    disc(pen, 0, 0, r * 0.38, shade(pen, -r * 0.4, r * 0.4, style.gold));
    disc(pen, 0, 0, r * 0.35, style.edge);
    disc(pen, 0, 0, r * 0.345, glow(pen, 0, 0, r * 0.35, ['#ffdf8e', '#d4502c', '#6c1430']));
  };

/** The background of a wheel: rays of light from its centre, and small stars and diamonds. */
const hall =
  (top: string, middle: string, bottom: string, light: string): Draw =>
  (pen, w, h) => {
    pen.fillStyle = shade(pen, 0, h, [top, middle, bottom]);
    pen.fillRect(0, 0, w, h);
    const [x, y] = [w / 2, h * 0.395];
    for (let i = 0; i < 24; i++) {
      pen.fillStyle = glow(pen, x, y, h * 0.62, [`${light}66`, `${light}00`]);
      pen.beginPath();
      pen.moveTo(x, y);
      pen.arc(x, y, h * 0.62, (i / 24) * FULL_TURN, ((i + 0.5) / 24) * FULL_TURN);
      pen.fill();
    }
    pen.fillStyle = glow(pen, x, y, w * 0.55, [`${light}aa`, `${light}00`]);
    pen.fillRect(0, 0, w, h);
    for (let i = 0; i < 46; i++) ornament(pen, w, h, i);
  };
/** Draws a star or a diamond. Its position and size look random, but depend only on `i`. */
function ornament(pen: Pen, w: number, h: number, i: number): void {
  const random = (k: number) => Math.abs((Math.sin(i * 12.9898 + k * 78.233) * 43758.5453) % 1);
  const [x, y, size] = [random(1) * w, random(2) * h * 0.9, 8 + 16 * random(3)];
  const color = ['rgba(255,236,170,0.5)', 'rgba(255,180,110,0.24)'];
  symbol(pen, i % 3 ? 'round-star' : 'cut-diamond', x, y, size, color, null);
}

/** Colours of the boxes, from the first to the last. */
export const boxColors: readonly Thing[1][] = ['brown', 'silver', 'purple', 'gold'];
const boxColor = (n: string) => boxColors[Number(n) - 1] ?? boxColors[0];
const PRIZES = ['大奖', '一等奖', '二等奖', '三等奖'];
/** The light on a slot. */
const light: Draw = (pen, w, h) => {
  pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, [
    'rgba(255,240,170,0)',
    'rgba(255,236,150,0)',
    'rgba(255,236,150,0.12)',
    'rgba(255,220,120,0.5)',
    'rgba(255,200,90,0)',
  ]);
  pen.fillRect(0, 0, w, h);
  pen.translate(12, 12);
  hollow(['#ffffff', '#ffe36a', '#ffa62e'], 8, 20)(pen, w - 24, h - 24);
};
/** Colours of the slots: for ordinary awards, for valuable awards, and for the grand prize. */
const slotColors: readonly Colors[] = [
  ['#fff6df', '#e5c68c'],
  ['#ffe08a', '#e08a2a'],
  ['#ffb37a', '#c02c3a'],
];
const slot =
  (n: string): Draw =>
  (pen, w, h) => {
    disc(pen, w / 2, h / 2, w / 2 - 1, style.edge);
    disc(pen, w / 2, h / 2, w / 2 - 3, shade(pen, 0, h, style.gold));
    disc(pen, w / 2, h / 2, w / 2 - 7, glow(pen, w / 2, h / 2, w / 2, slotColors[Number(n) - 1] ?? slotColors[0]));
  };

export const art: readonly Family[] = [
  [/^luckytable_pan(\d)/, (_, n) => look(112, 112, slot(n))],
  [/^luckytable_light/, () => look(136, 136, light)],
  [
    /^label_luckytable_prize(\d)/,
    (_, n) => lettering(80, 34, PRIZES[Number(n)] ?? PRIZES[0], { ...inks.fire, size: 24 }),
  ],
  [/^label_luckytable_tab(\d)/, (_, n) => lettering(134, 36, n === '1' ? '幸运转盘' : '至尊转盘', inks.title)],
  [/^luckytable_tab(\d)/, (_, n) => thing(66, 66, n === '1' ? ['clover', 'green'] : ['crown', 'gold'])],
  [/^luckytable_score/, () => thing(64, 64, ['round-star', 'gold'])],
  [/^luckytable_box(\d)/, (_, n) => thing(84, 84, ['chest', boxColor(n)])],
  [/^luckytable_open(\d)/, (_, n) => thing(84, 84, ['open-treasure-chest', boxColor(n)])],
];
export const remote: readonly Family[] = [
  [/^luckytable\/luckytable_bg1/, () => look(840, 1414, hall('#1c2f6e', '#3a56b0', '#152250', '#ffe9a8'))],
  [/^luckytable\/luckytable_bg2/, () => look(840, 1414, hall('#3c1358', '#8a2f7c', '#2a0f3c', '#ffd27a'))],
  [/^luckytable\/luckytable_middle/, () => look(600, 600, face(['#8fb6ff', '#274a9c'], ['#b79cff', '#4a2c92']))],
  [/^luckytable\/paytable_bg/, () => look(840, 1414, hall('#5a1420', '#b03a2c', '#3a0d18', '#ffdf90'))],
  [/^luckytable\/paytable_middle/, () => look(600, 600, face(['#ffb08a', '#a02430'], ['#ffd890', '#b4641c']))],
];

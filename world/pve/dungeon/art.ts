import { type Colors, glow, type Pen, plate, pseudoRandom, shade, style, symbol } from '../../art/canvas';
import { hollow } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look, stamp } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';
import { dungeons } from './tables';

/** Background of the tower: its inside at night, with lit windows and light from above. */
const inside: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#5b6fc9', '#33407f', '#1d2250', '#120f2c']);
  pen.fillRect(0, 0, w, h);
  const stoneHeight = 74;
  for (let y = 0, row = 0; y < h; y += stoneHeight, row++) {
    for (let x = (row % 2) * -70; x < w; x += 140) {
      const light = pseudoRandom(`stone ${row} ${x}`);
      pen.fillStyle = light > 0.5 ? `rgba(180,196,255,${0.03 + 0.05 * light})` : `rgba(8,6,30,${0.05 + 0.14 * light})`;
      pen.beginPath();
      pen.roundRect(x + 3, y + 3, 134, stoneHeight - 6, 8);
      pen.fill();
    }
  }
  for (const [i, [x, y]] of WINDOWS.entries()) drawWindow(pen, x * w, y * h, i);
  pen.fillStyle = glow(pen, w / 2, 0, h * 0.55, [
    'rgba(255,238,186,0.55)',
    'rgba(180,190,255,0.16)',
    'rgba(80,80,190,0)',
  ]);
  pen.fillRect(0, 0, w, h);
  for (const side of [0, 1]) {
    pen.fillStyle = shade(pen, 0, h, ['#8f9ad8', '#4a5394', '#22264f']);
    pen.fillRect(side ? w - 34 : 0, 0, 34, h);
    pen.fillStyle = 'rgba(255,255,255,0.18)';
    pen.fillRect(side ? w - 34 : 28, 0, 6, h);
  }
};
/**
 * Positions of the windows, relative to the size of the picture. They are in the middle, because the screen shows the
 * enemies on the left and right.
 */
const WINDOWS = [
  [0.5, 0.3],
  [0.5, 0.52],
  [0.5, 0.74],
  [0.5, 0.95],
] as const;
function drawWindow(pen: Pen, x: number, y: number, i: number): void {
  pen.save();
  pen.translate(x, y);
  pen.scale(0.62, 0.62);
  pen.translate(-x, -y);
  pen.fillStyle = glow(pen, x, y, 150, ['rgba(255,196,104,0.4)', 'rgba(255,170,80,0)']);
  pen.fillRect(x - 150, y - 150, 300, 300);
  pen.fillStyle = shade(pen, y - 70, y + 60, ['#ffe9a8', '#f0a04a', '#8c4a30']);
  pen.beginPath();
  pen.roundRect(x - 30, y - 70, 60, 130, [30, 30, 4, 4]);
  pen.fill();
  pen.strokeStyle = '#1b1433';
  pen.lineWidth = 7;
  pen.stroke();
  pen.fillRect(x - 3, y - 70, 6, 130);
  if (i % 2) pen.fillRect(x - 30, y - 10, 60, 6);
  pen.restore();
}

/** Round stone on which the enemy of a floor stands. */
const pedestal =
  (rim: Colors, light: string): Draw =>
  (pen, w, h) => {
    const round = (y: number, rx: number, ry: number, fill: Pen['fillStyle']) => {
      pen.fillStyle = fill;
      pen.beginPath();
      pen.ellipse(w / 2, y, rx, ry, 0, 0, 7);
      pen.fill();
    };
    round(h * 0.62, w * 0.48, h * 0.34, '#14102c');
    round(h * 0.58, w * 0.47, h * 0.34, shade(pen, h * 0.3, h, [rim[2], rim[1], '#241d44']));
    round(h * 0.42, w * 0.47, h * 0.34, shade(pen, 0, h * 0.76, [rim[0], rim[1], rim[2]]));
    round(h * 0.42, w * 0.42, h * 0.28, shade(pen, 0, h * 0.76, ['#6a70ab', '#454a80']));
    round(h * 0.42, w * 0.3, h * 0.19, glow(pen, w / 2, h * 0.42, w * 0.3, [light, 'rgba(255,255,255,0)']));
  };

/** Colours of the shields that show a difficulty. Two difficulties share each colour. */
const SHIELDS: readonly Colors[] = [
  ['#b5f28a', '#3f9a45', '#1b5530'],
  ['#9ad8ff', '#3a7fd0', '#1f3f86'],
  ['#d9b0ff', '#8448cf', '#43217c'],
  ['#ffd08a', '#e0782c', '#84370f'],
  ['#ffa08c', '#cf3534', '#75141f'],
  ['#fff1b8', '#e2a93c', '#7a4a12'],
];
/** Shield with a text. `n` is the 1-based difficulty that decides its colour. */
export const badgeOf =
  (n: number, word: string): Draw =>
  async (pen, w, h) => {
    symbol(pen, 'shield', 3, 1, w - 6, SHIELDS[Math.floor((n - 1) / 2) % SHIELDS.length], '#1b1433');
    await lettering(w, h * 0.9, word, { ...inks.title, size: word.length > 1 ? 38 : 46 }).draw(pen, w, h * 0.9);
  };

/** Picture, colour and landscape on the banner of each daily dungeon. */
const BANNERS = {
  1: ['coins', 'gold', 'desert'],
  2: ['gem-chain', 'gold', 'snow'],
  3: ['upgrade', 'blue', 'forest'],
  4: ['three-friends', 'purple', 'dusk'],
  5: ['rune-stone', 'teal', 'lava'],
  6: ['anvil', 'silver', 'city'],
} as const;

export const art: readonly Family[] = [
  [/^tower_taizi/, () => look(300, 108, pedestal(['#aeb8ea', '#6a74b0', '#363c70'], 'rgba(190,205,255,0.5)'))],
  [/^tower_tzfk/, () => look(300, 108, pedestal(['#fff1b8', '#e2a93c', '#7a4a12'], 'rgba(255,226,140,0.95)'))],
  [/^tower_kill/, () => stamp('已击败')],
  [/^rcfb_cleared/, () => stamp('已通关')],
  [/^rcfb_diff_(\d+)/, (_, n) => look(96, 98, badgeOf(Number(n), n))],
  [
    /^rcfb_banner_(\d)/,
    (_, type) =>
      look(700, 210, async (pen, w, h) => {
        const [sign, hue, country] = BANNERS[Number(type) as keyof typeof BANNERS];
        pen.save();
        pen.beginPath();
        pen.roundRect(2, 2, w - 4, h - 4, 14);
        pen.clip();
        landscape(pen, w, h * 1.1, country);
        pen.fillStyle = glow(pen, 470, 96, 170, ['rgba(255,240,190,0.75)', 'rgba(255,220,140,0)']);
        pen.fillRect(0, 0, w, h);
        drawThing(pen, [sign, hue], 470, 92, 150);
        plate(pen, 14, 16, 300, 74, { radius: 12, fill: ['rgba(18,14,48,0.55)', 'rgba(14,10,36,0.4)'], shine: 0 });
        const name = `${dungeons.find((dungeon) => dungeon.type === Number(type))?.name ?? ''}副本`;
        pen.save();
        pen.translate(14, 16);
        await lettering(300, 74, name, { ...inks.title, size: 46 }).draw(pen, 300, 74);
        pen.restore();
        pen.restore();
        hollow(style.gold)(pen, w, h);
      }),
  ],
];
export const remote: readonly Family[] = [
  [/^tower\/towerBg/, () => look(720, 1560, inside)],
  [
    /^tower\/banner/,
    () =>
      look(600, 170, async (pen, w, h) => {
        landscape(pen, w, h * 1.1, 'dusk');
        drawThing(pen, ['stone-tower', 'silver'], 78, 86, 120);
        drawThing(pen, ['open-treasure-chest', 'gold'], 524, 88, 112);
        await lettering(w, h, '越往上，宝箱越丰厚', { ...inks.title, size: 32 }).draw(pen, w, h);
        hollow(style.gold)(pen, w, h);
      }),
  ],
];

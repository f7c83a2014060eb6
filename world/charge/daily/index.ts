import { glow, pseudoRandom, shade } from '../../art/canvas';
import { type Draw, type Family, inks, lettering, look } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import type { WorldFeature } from '../../WorldFeature';
import { dailyCharge as server } from './server';
import { dailyRows } from './tables';

/** Symbol of each gift, and the colour of the symbol. */
const prizes: readonly Thing[] = [
  ['present', 'red'],
  ['swap-bag', 'purple'],
  ['locked-chest', 'brown'],
  ['open-treasure-chest', 'gold'],
];
/** Background colour behind each symbol. */
const COLORS = ['#2c5a9c', '#5a3a9c', '#9c3a5a', '#a8641e'];

/** Draws the symbol of gift `n` (1-based) in front of stars. */
const banner =
  (n: number): Draw =>
  (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(0, 0, w, h, 14);
    pen.clip();
    pen.fillStyle = shade(pen, 0, h, [COLORS[n - 1] ?? COLORS[0], '#1a1436']);
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = glow(pen, w / 2, h / 2, 230, ['rgba(255,226,150,0.75)', 'rgba(255,200,110,0)']);
    pen.fillRect(0, 0, w, h);
    for (let i = 0; i < 16; i++) {
      const size = 18 + 24 * pseudoRandom(`${n} star ${i}`);
      drawThing(pen, ['round-star', 'gold'], pseudoRandom(`${n} x ${i}`) * w, pseudoRandom(`${n} y ${i}`) * h, size);
    }
    drawThing(pen, prizes[n - 1] ?? prizes[0], w / 2, h / 2 - 10, 170);
  };

const art: readonly Family[] = [
  [/^mrsc_back_(\d)/, (_, n) => look(648, 264, banner(Number(n)))],
  [
    /^label_mrsc_(\d+)yzl(\d)/,
    (_, money, state) => lettering(136, 36, `${money}元赠礼`, state === '1' ? inks.chosenTab : inks.tab),
  ],
];

export const daily: WorldFeature = {
  server,
  tables: { f_getDailyCharge: [dailyRows] },
  parts: { label_mrsc_: dailyRows.rows.map(({ $_charge }) => `${$_charge / 10}`) },
  art,
};

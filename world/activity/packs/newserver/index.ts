import { glow, shade } from '../../../art/canvas';
import { paintFigure } from '../../../art/figures';
import { corner, inks, lettering, look, thing } from '../../../art/looks';
import { landscape } from '../../../art/scenery';
import { drawThing } from '../../../art/things';
import { card } from '../../../content/cast';
import type { WorldFeature } from '../../../WorldFeature';
import { newServerPackServer as server } from './server';
import { newServerRows, newServerPacks as packs } from './tables';

const packOf = (n: string) => packs[Number(n) - 1] ?? packs[0];
/** Card of the hero who presents the packs. */
const HERO_CARD = 206;
/** Diameters of the magic circles. */
const CIRCLES = [250, 330, 400];

export const newServer: WorldFeature = {
  server,
  tables: { f_getXFLB: [newServerRows] },
  texts: { xflbIV: { 1: '该礼包已购买', 2: '该礼包已下架', 3: '剩余：' } },
  art: [
    [/^xflb_pack_(\d)/, (_, n) => thing(104, 104, packOf(n).thing)],
    [/^label_xflb_pack_(\d)/, (_, n) => lettering(360, 72, packOf(n).name, inks.fire)],
    [/^xflb_tehui/, () => corner('特惠', ['#ff8a5c', '#c8322a'])],
  ],
  remote: [
    [
      /^xflb\/bg/,
      () =>
        look(700, 880, (pen, w, h) => {
          pen.beginPath();
          pen.roundRect(0, 0, w, h, 14);
          pen.clip();
          landscape(pen, w, h, 'xflb_dusk');
          pen.fillStyle = shade(pen, 0, h, ['rgba(20,12,60,0.5)', 'rgba(40,20,90,0.25)', 'rgba(16,10,44,0.9)']);
          pen.fillRect(0, 0, w, h);
        }),
    ],
    [/^xflb\/ren/, () => look(400, 380, (pen, w, h) => paintFigure(pen, card(HERO_CARD).figure, w / 2, h - 12, 1.75))],
    [
      /^xflb\/fazheng(\d)/,
      (_, n) =>
        look(CIRCLES[Number(n) - 1], CIRCLES[Number(n) - 1], (pen, w) => {
          const middle = w / 2;
          pen.translate(middle, middle);
          pen.strokeStyle = n === '2' ? 'rgba(255,214,120,0.7)' : 'rgba(255,236,180,0.55)';
          pen.lineWidth = 5;
          pen.beginPath();
          pen.arc(0, 0, middle - 8, 0, 2 * Math.PI);
          pen.stroke();
          pen.lineWidth = 3;
          const points = [8, 6, 12][Number(n) - 1] ?? 8;
          for (let i = 0; i < points; i++) {
            pen.rotate((2 * Math.PI) / points);
            pen.strokeRect(-middle * 0.6, -middle * 0.6, middle * 1.2, middle * 1.2);
          }
        }),
    ],
    [
      /^xflb\/pack_(\d)/,
      (_, n) =>
        look(220, 220, (pen, w) => {
          pen.fillStyle = glow(pen, w / 2, w / 2, w / 2, ['rgba(255,236,170,0.85)', 'rgba(255,190,90,0)']);
          pen.fillRect(0, 0, w, w);
          drawThing(pen, packOf(n).thing, w / 2, w / 2, 160);
        }),
    ],
  ],
};

import { glow, shade, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import type { Thing } from '../../art/things';
import { card } from '../../content/cast';
import type { WorldFeature } from '../../WorldFeature';
import { starSaleServer as server } from './server';
import { nameOf, starSales as rows } from './tables';

/** Icon of each sale. */
const things: readonly Thing[] = [
  ['round-star', 'gold'],
  ['ore', 'blue'],
  ['crystal-growth', 'gold'],
  ['jewel-crown', 'gold'],
];

const art: readonly Family[] = [
  [/^limitedbuy_icon_(\d)/, (_, n) => thing(88, 92, things[Number(n) - 1] ?? things[0])],
  [/^limitedbuy_title_(\d)/, (_, n) => lettering(420, 84, nameOf(Number(n)), inks.fire)],
  [/^limitedbuy_soon/, () => thing(88, 92, ['sands-of-time', 'silver'])],
  [
    /^limitedbuy_times/,
    () =>
      look(130, 130, (pen, w) => {
        pen.fillStyle = '#d8342c';
        pen.beginPath();
        pen.arc(w / 2, w / 2, 58, 0, 7);
        pen.fill();
        pen.lineWidth = 5;
        pen.strokeStyle = '#ffd75e';
        pen.stroke();
        write(pen, '三倍', w / 2, 48, 100, { ...inks.title, size: 40 });
        write(pen, '价值', w / 2, 88, 100, { ...inks.title, size: 30 });
      }),
  ],
];

export const starSales: WorldFeature = {
  server,
  tables: { f_getQianggouExtra: [rows] },
  texts: { activityIV: { 27: '剩余时间：{0}', 28: '敬请期待' } },
  effects: {
    // The light is behind the woman in the picture `extraGirl`. The glint is on her wand.
    limitedbuy_light: { look: 'rays', centre: [256, 56] },
    limitedbuy_role: { look: 'glint', centre: [336, 36] },
    limitedbuy_sparkle: { look: 'halo', width: 98, height: 103 },
  },
  art,
  remote: [
    [
      /^qianggou\/extraBg/,
      () =>
        look(644, 880, (pen, w, h) => {
          pen.beginPath();
          pen.roundRect(3, 3, w - 6, h - 6, 26);
          pen.fillStyle = shade(pen, 0, h, ['#7a2a9c', '#4a1c86', '#1c1246']);
          pen.fill();
          pen.fillStyle = glow(pen, w / 2, 250, 320, ['rgba(255,210,120,0.65)', 'rgba(255,170,90,0)']);
          pen.fill();
          pen.lineWidth = 6;
          pen.strokeStyle = '#e9b44c';
          pen.stroke();
        }),
    ],
    [
      /^qianggou\/extraGirl/,
      () => look(430, 400, (pen, w, h) => paintFigure(pen, card(401).figure, w / 2, h - 14, 2.1)),
    ],
  ],
};

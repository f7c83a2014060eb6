import { glow, shade, write } from '../../art/canvas';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import type { WorldFeature } from '../../WorldFeature';
import { choicePackServer as server } from './server';
import { nameOf, choicePacks as rows } from './tables';

/** Symbol on each pack. */
const things: readonly Thing[] = [
  ['card-pickup', 'purple'],
  ['spell-book', 'blue'],
  ['anvil', 'silver'],
  ['open-treasure-chest', 'gold'],
];

const art: readonly Family[] = [
  [/^dxylb_crown/, () => thing(120, 100, ['jewel-crown', 'gold'])],
  [/^label_dxylb_title/, () => lettering(360, 84, '自选礼包', inks.fire)],
  [
    /^dxylb_pack_(\d)/,
    (_, n) =>
      look(200, 200, (pen, w) => {
        pen.fillStyle = glow(pen, w / 2, 86, 92, ['rgba(255,226,150,0.55)', 'rgba(255,200,110,0)']);
        pen.fillRect(0, 0, w, 176);
        drawThing(pen, things[Number(n) - 1] ?? things[0], w / 2, 84, 128);
        write(pen, nameOf(Number(n)), w / 2, 176, w, { ...inks.title, size: 34 });
      }),
  ],
  [
    /^dxylb_chosen/,
    () =>
      look(260, 224, (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(5, 5, w - 10, h - 10, 18);
        pen.fillStyle = 'rgba(255,215,94,0.22)';
        pen.fill();
        pen.lineWidth = 5;
        pen.strokeStyle = '#ffd75e';
        pen.stroke();
      }),
  ],
];

export const choicePacks: WorldFeature = {
  server,
  tables: { f_getDxlb: [rows] },
  texts: {
    dxlbIV: { 1: '请先选择一个礼包', 2: '活动已经结束', 3: '四款礼包任选其一，价值三倍！' },
  },
  effects: { duoxuanlibao_eff1: { look: 'rays', centre: [256, 388] } },
  art,
  remote: [
    [
      /^dxlb\/bg/,
      () =>
        look(360, 376, (pen, w, h) => {
          pen.beginPath();
          pen.roundRect(12, 2, w - 24, h - 4, 14);
          pen.fillStyle = shade(pen, 0, h, ['#5c2a8c', '#34206e', '#1a1446']);
          pen.fill();
          pen.fillStyle = glow(pen, w / 2, h / 2, 190, ['rgba(255,180,240,0.35)', 'rgba(255,160,240,0)']);
          pen.fill();
          pen.lineWidth = 3;
          pen.strokeStyle = '#e9b44c';
          pen.stroke();
        }),
    ],
  ],
};

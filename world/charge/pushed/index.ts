import { glow, shade, write } from '../../art/canvas';
import { type Family, inks, look, thing } from '../../art/looks';
import type { Thing } from '../../art/things';
import type { WorldFeature } from '../../WorldFeature';
import { pushServer as server } from './server';
import { pushedOffers, pushes } from './tables';

/** Icons of the offers. */
const things: readonly Thing[] = [
  ['cut-diamond', 'blue'],
  ['open-treasure-chest', 'gold'],
  ['queen-crown', 'gold'],
];
const art: readonly Family[] = [[/^ffts_icon_(\d)/, (_, n) => thing(220, 220, things[Number(n) - 1] ?? things[0])]];

export const pushed: WorldFeature = {
  server,
  tables: { f_getfufei: [pushes, pushedOffers] },
  effects: { ffts_shine: { look: 'rays' } },
  art,
  remote: [
    [
      /^ffts\/bg/,
      () =>
        look(560, 800, (pen, w, h) => {
          pen.beginPath();
          pen.roundRect(3, 3, w - 6, h - 6, 26);
          pen.fillStyle = shade(pen, 0, h, ['#8c2448', '#5a1a5c', '#1c1246']);
          pen.fill();
          pen.fillStyle = glow(pen, w / 2, 485, 260, ['rgba(255,210,120,0.55)', 'rgba(255,170,90,0)']);
          pen.fill();
          pen.lineWidth = 6;
          pen.strokeStyle = '#e9b44c';
          pen.stroke();
          write(pen, '特惠推荐', w / 2, 92, 460, { ...inks.fire, size: 76 });
        }),
    ],
  ],
};

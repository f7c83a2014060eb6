import { shade, write } from '../../../art/canvas';
import { paintFigure } from '../../../art/figures';
import * as frames from '../../../art/frames';
import { type Family, inks, lettering, look, thing } from '../../../art/looks';
import { halo, landscape } from '../../../art/scenery';
import { card } from '../../../content/cast';
import { hall } from '../draw/art';

const LEVELS = [
  { name: '初级阵容', hint: '两名S级英雄带队', country: 'forest', heroes: [104, 203, 305, 107], height: 280 },
  { name: '中级阵容', hint: '组合技能初露锋芒', country: 'dusk', heroes: [108, 206, 307, 209], height: 350 },
  { name: '高级阵容', hint: '顶尖英雄，所向披靡', country: 'lava', heroes: [109, 210, 310, 111], height: 390 },
];

/** Pictures by file name: the background, and a picture of each level with some of its heroes. */
export const lineUpPictures: readonly Family[] = [
  [/^tuijianteam\/bg$/, () => look(720, 1280, hall('beijing'))],
  [
    /^tuijianteam\/tuijian_0([123])$/,
    (_, n) => {
      const { name, hint, country, heroes, height } = LEVELS[Number(n) - 1];
      return look(708, height, async (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(4, 4, w - 8, h - 8, 18);
        pen.save();
        pen.clip();
        landscape(pen, w, h, country, false);
        for (const [i, id] of heroes.entries()) {
          // Place the heroes close together, so that the edge of the picture does not cut off the last one's weapon.
          const x = 278 + i * 92;
          // The first picture is lower than the others.
          const size = (i === 3 ? 1.45 : 1.25) * Math.min(1, h / 320);
          halo(pen, x, h - 130, 110);
          await paintFigure(pen, card(id).figure, x, h - (i === 3 ? 24 : 44), size);
        }
        pen.fillStyle = shade(pen, h * 0.6, h, ['rgba(8,14,40,0)', 'rgba(8,14,40,0.7)']);
        pen.fillRect(0, 0, w, h);
        pen.restore();
        pen.beginPath();
        pen.roundRect(4, 4, w - 8, h - 8, 18);
        pen.lineWidth = 6;
        pen.strokeStyle = shade(pen, 0, h, ['#fff0c0', '#e9b95c', '#a8702c']);
        pen.stroke();
        write(pen, name, 130, 64, 230, { size: 50, ...inks.fire });
        pen.save();
        pen.translate(14, 104);
        await frames.band('20,30,70', 0.85, 0.2)(pen, 236, 40);
        pen.restore();
        write(pen, hint, 132, 125, 220, { size: 21, ...inks.title });
      });
    },
  ],
];

/** Names of the camps, by their short form in file names. */
const CAMPS: Readonly<Record<string, string>> = { sg: '曙光', yy: '永夜', hd: '混沌' };

export const art: readonly Family[] = [
  [/^tjzr_link_png/, () => thing(44, 44, ['linked-rings', 'gold'], frames.badge('blue'))],
  [
    /^label_herobook_(sg|yy|hd)_0([12])/,
    (_, camp, n) => lettering(100, 40, CAMPS[camp], n === '2' ? inks.chosenTab : inks.tab),
  ],
];

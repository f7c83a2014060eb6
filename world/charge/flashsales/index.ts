import { banner } from '../../activity/framework/banner';
import { write } from '../../art/canvas';
import { type Family, inks, lettering, look } from '../../art/looks';
import type { WorldFeature } from '../../WorldFeature';
import { flashServer as server } from './server';
import { flashPacks } from './tables';

/** Texts and hero of the pictures above the packs, by the name of the sale. */
const banners: Readonly<Record<string, readonly [title: string, words: string, hero: number]>> = {
  open: ['开服抢购', '首周限定，错过不再有', 305],
  growth: ['限时抢购', '升级突破，一步到位', 103],
  gear: ['限时抢购', '精炼洗炼，战力飞升', 304],
  summon: ['限时抢购', '招募券大放送', 401],
  week: ['每周抢购', '每周一刷新，数量有限', 204],
  month: ['每月抢购', '每月一日刷新，数量有限', 402],
  year: ['岁末抢购', '辞旧迎新，限时特卖', 403],
};

const art: readonly Family[] = [
  [
    /^czqg_discount/,
    () =>
      look(84, 32, (pen, w, h) => {
        pen.fillStyle = '#d8342c';
        pen.beginPath();
        pen.roundRect(0, 0, w, h, [10, 0, 14, 0]);
        pen.fill();
      }),
  ],
  [/^czqg_times_(\d)/, (_, n) => lettering(84, 32, `${n}倍价值`, { ...inks.title, size: 20 })],
  [
    /^czqg_double/,
    () =>
      look(98, 103, (pen) => {
        pen.fillStyle = '#d8342c';
        pen.beginPath();
        pen.roundRect(40, 4, 54, 26, 8);
        pen.fill();
        write(pen, '双倍', 67, 17, 50, { ...inks.title, size: 20 });
      }),
  ],
];

export const flashSales: WorldFeature = {
  server,
  tables: { f_getQianggou: [flashPacks] },
  texts: { activityIV: { 13: '剩余次数：{0}' } },
  art,
  remote: [[/^qianggou\/czqg_(\w+)/, (_, name) => banner(...(banners[name] ?? banners.open), 684)]],
};

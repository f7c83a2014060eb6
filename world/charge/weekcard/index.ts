/*
 * Draws the pictures of the weekly cards and registers them with the card table, the texts and the
 * server part. The digit in a picture name, 1 to 3 in the table rows, selects the background, hero
 * and ticket through `entry`, which falls back to the first one for other digits. The three lists
 * must therefore keep the same order as the cards in `tables.ts`.
 */
import { plate, shade, style, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { card } from '../../content/cast';
import type { WorldFeature } from '../../WorldFeature';
import { weekCardServer as server } from './server';
import { nameOf, weekCards } from './tables';

// Background, hero and ticket of each card
const BACKGROUNDS = ['forest', 'dusk', 'desert'];
/**
 * These ids must exist in `cast.ts`, because `card` throws an error for an unknown one.
 */
const HEROES = [106, 209, 310];
const THINGS: readonly Thing[] = [
  ['ticket', 'teal'],
  ['ticket', 'purple'],
  ['ticket', 'gold'],
];
/** Returns an entry of a list. `n` is 1-based. */
const entry = <T>(list: readonly T[], n: string): T => list[Number(n) - 1] ?? list[0];

const art: readonly Family[] = [
  [/^zhouka_icon_(\d)/, (_, n) => thing(88, 92, entry(THINGS, n))],
  [/^label_zhouka_title_(\d)/, (_, n) => lettering(340, 72, nameOf(Number(n)), inks.fire)],
  [
    /^zhouka_card_(\d)/,
    (_, n) =>
      look(290, 310, async (pen, w) => {
        await paintFigure(pen, card(entry(HEROES, n)).figure, w / 2, 290, 1.55);
        // Drawn only after the figure is finished, so that the ticket lies on top of it.
        drawThing(pen, entry(THINGS, n), w - 56, 244, 104);
      }),
  ],
  [
    /^zhouka_worth/,
    () =>
      look(300, 76, (pen, w, h) => {
        plate(pen, 0, 8, w, h - 20, {
          radius: 12,
          fill: ['#ff7a5c', '#c92f2b'],
          rim: style.gold,
          width: 3,
          shine: 0.2,
        });
        // The plate runs from 8 to 64 in a height of 76, so its middle is at 36, which is `h / 2 -
        // 2`.
        write(pen, '三倍超值返还', w / 2, h / 2 - 2, w - 30, { ...inks.fire, size: 34 });
      }),
  ],
];

export const weekCard: WorldFeature = {
  server,
  tables: { f_getZhouka: [weekCards] },
  texts: {
    zhoukaIV: {
      1: '1. 周卡每七天为一期，每期可以从几张周卡中选购一张。\n2. 购买后立即获得激活奖励。\n3. 购买当天起，直到本期结束，每天可领取一次每日奖励。\n4. 周卡在本期最后一天24点到期，未领取的奖励不再补发。',
      4: '今天的奖励已经领取过了',
      5: '三张周卡，每期任选其一',
    },
  },
  art,
  remote: [
    [
      /^zhouka\/zhouka_bg_(\d)/,
      (_, n) =>
        look(720, 780, (pen, w, h) => {
          pen.beginPath();
          pen.roundRect(22, 4, w - 44, h - 8, 20);
          pen.save();
          pen.clip();
          landscape(pen, w, h * 0.72, entry(BACKGROUNDS, n));
          halo(pen, 190, 270, 230);
          pen.fillStyle = shade(pen, 330, h, ['rgba(16,12,44,0)', 'rgba(16,12,44,0.94)', 'rgba(16,12,44,0.98)']);
          pen.fillRect(0, 0, w, h);
          pen.fillStyle = 'rgba(16,12,44,0.62)';
          pen.beginPath();
          pen.roundRect(336, 190, 344, 200, 14);
          pen.fill();
          pen.restore();
          // The path of the text panel has replaced the outline, and `restore` does not bring a
          // path back. The border is drawn without the clip, which would cut off the outer half of
          // its line.
          pen.beginPath();
          pen.roundRect(22, 4, w - 44, h - 8, 20);
          pen.lineWidth = 6;
          pen.strokeStyle = '#e9b44c';
          pen.stroke();
        }),
    ],
  ],
};

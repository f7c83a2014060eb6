import { glow, shade, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { type Family, inks, look } from '../../art/looks';
import { halo } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { card } from '../../content/cast';
import type { WorldFeature } from '../../WorldFeature';
import { monthCardServer as server } from './server';
import { monthCardRows } from './tables';

// Background colours, hero and symbol of each card
const COLORS = [
  ['#3b78c9', '#1c3f86', '#101f52'],
  ['#b8742a', '#7c3a24', '#341428'],
] as const;
const HEROES = [204, 310];
const THINGS: readonly Thing[] = [
  ['ticket', 'blue'],
  ['ticket', 'gold'],
];

const art: readonly Family[] = [
  [
    /^yueka_back_(\d)/,
    (_, n) =>
      look(690, 420, async (pen, w, h) => {
        const i = Number(n) - 1;
        pen.beginPath();
        pen.roundRect(2, 2, w - 4, h - 4, 18);
        pen.save();
        pen.clip();
        pen.fillStyle = shade(pen, 0, h, COLORS[i]);
        pen.fillRect(0, 0, w, h);
        halo(pen, 170, 190, 210);
        await paintFigure(pen, card(HEROES[i]).figure, 180, 336, 1.42);
        pen.fillStyle = shade(pen, 250, h, ['rgba(10,10,40,0)', 'rgba(10,10,40,0.75)']);
        pen.fillRect(0, 250, w, h - 250);
        const fade = pen.createLinearGradient(240, 0, 400, 0);
        fade.addColorStop(0, 'rgba(10,10,40,0)');
        fade.addColorStop(1, 'rgba(10,10,40,0.38)');
        pen.fillStyle = fade;
        pen.fillRect(240, 0, w - 240, h);
        drawThing(pen, THINGS[i], 284, 274, 96);
        write(pen, monthCardRows.rows[i].$_name, 112, 38, 200, { ...inks.fire, size: 40 });
        pen.restore();
        pen.lineWidth = 4;
        pen.strokeStyle = '#e9b44c';
        pen.stroke();
      }),
  ],
  [
    /^yueka_zu(an|n)ka01/,
    (_, kind) =>
      look(140, 140, (pen, w, h) => {
        pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(255,226,150,0.7)', 'rgba(255,200,110,0)']);
        pen.fillRect(0, 0, w, h);
        drawThing(pen, THINGS[kind === 'an' ? 0 : 1], w / 2, h / 2, 112);
      }),
  ],
];

export const monthCards: WorldFeature = {
  server,
  tables: { f_getYueka: [monthCardRows] },
  texts: {
    chargeIV: {
      4: '剩余{0}天',
      20: '累计充值 {0} 钻石',
      35: '激活赠送（邮件领取）',
      36: '连续30天，每日领取',
      38: '钻石',
      41: '钻石月卡已经到期，\n再次激活即可继续每日领取钻石！',
      42: '至尊月卡已经到期，\n再次激活即可继续每日领取好礼！',
    },
  },
  art,
};

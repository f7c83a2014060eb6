import { glow, shade, write } from '../../art/canvas';
import { type Family, inks, look } from '../../art/looks';
import { drawThing } from '../../art/things';
import type { WorldFeature } from '../../WorldFeature';
import { carnivalServer as server } from './server';
import { carnivalSpins, carnivals } from './tables';

/** Diamonds on the left side: x, y and size. The right side is a mirror image. */
const DIAMONDS = [
  [54, 300, 44],
  [66, 396, 70],
  [40, 470, 40],
  [70, 560, 58],
  [120, 640, 84],
  [48, 660, 66],
  [84, 740, 92],
  [150, 790, 60],
  [40, 806, 74],
] as const;

/** Draws the spin button. It is lower while it is pressed. */
const button = (isDown: boolean) =>
  look(320, 118, (pen, w, h) => {
    const offset = isDown ? 7 : 0;
    pen.fillStyle = '#5a1c08';
    pen.beginPath();
    pen.roundRect(4, 12, w - 8, h - 14, 34);
    pen.fill();
    pen.fillStyle = shade(pen, offset, h - 12 + offset, ['#ffe9a0', '#f9b636', '#d9701c']);
    pen.beginPath();
    pen.roundRect(4, 2 + offset, w - 8, h - 16, 34);
    pen.fill();
    pen.lineWidth = 3;
    pen.strokeStyle = '#fff3c8';
    pen.stroke();
  });

const art: readonly Family[] = [
  [
    /^zskh_ground/,
    () =>
      look(700, 880, (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 14);
        pen.clip();
        pen.fillStyle = shade(pen, 0, h, ['#4a1c86', '#7a2a9c', '#2a1258']);
        pen.fillRect(0, 0, w, h);
        pen.fillStyle = glow(pen, w / 2, 380, 430, ['rgba(255,210,120,0.6)', 'rgba(255,170,90,0)']);
        pen.fillRect(0, 0, w, h);
        for (const [i, [x, y, size]] of DIAMONDS.entries()) {
          for (const at of [x, w - x]) drawThing(pen, ['cut-diamond', i % 2 ? 'blue' : 'purple'], at, y, size);
        }
        write(pen, '钻石狂欢', w / 2, 82, 520, { ...inks.fire, size: 92 });
        write(pen, '必得更多，次次有赚', w / 2, 166, 520, { ...inks.title, size: 30 });
      }),
  ],
  [
    /^zskh_reels/,
    () =>
      look(470, 130, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['#ffe9a0', '#c8791e']);
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 20);
        pen.fill();
        for (let i = 0; i < 5; i++) {
          pen.fillStyle = shade(pen, 0, h, ['#140a34', '#3c2478', '#140a34']);
          pen.beginPath();
          pen.roundRect(18 + 88 * i, 14, 82, h - 28, 10);
          pen.fill();
        }
      }),
  ],
  [
    /^nums_zskh_(\d)/,
    (_, digit) => look(70, 84, (pen, w, h) => write(pen, digit, w / 2, h / 2, w, { ...inks.fire, size: 80 })),
  ],
  [/^zskh_btn(\d)/, (_, n) => button(n === '2')],
  [
    /^zskh_spin/,
    () =>
      look(296, 88, (pen, _, h) => {
        drawThing(pen, ['cut-diamond', 'blue'], 26, h / 2, 44);
        write(pen, '抽取', 206, h / 2, 160, { ...inks.title, size: 44 });
      }),
  ],
];

export const carnival: WorldFeature = {
  server,
  tables: { f_getZhuanshiKh: [carnivals, carnivalSpins] },
  texts: {
    zhuanshiKhIV: {
      1: '今日充值任意金额即可解锁下一次抽取',
      2: '今日再充值 {0} 钻石可解锁下一次抽取',
      3: '所有抽取机会已用完',
      4: '可抽取次数：{0}',
      5: '活动剩余时间：{0}',
      6: '抽取次数不足',
      7: '1. 每次抽取消耗钻石，获得的钻石必定多于消耗。\n2. 今日充值达到指定数额后，解锁更多抽取次数。\n3. 次数在整个活动期间累计，活动结束后清空。',
      8: '本次最高可得钻石',
      9: '抽取次数已全部用完',
      10: '充值后可解锁更多抽取次数，是否前往充值？',
    },
  },
  effects: { zskh_eff_num: { look: 'reel' }, zskh_eff_sanguang: { look: 'burst' } },
  art,
};

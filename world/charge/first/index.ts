import { glow, pseudoRandom, shade, symbol } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import * as frames from '../../art/frames';
import { type Draw, type Family, inks, lettering, look } from '../../art/looks';
import { findCard } from '../../content/cast';
import { EXCHANGE_RATE } from '../../core/payments';
import type { WorldFeature } from '../../WorldFeature';
import { firstCharge as server } from './server';
import { captionOf, firstRows, nameOf, tiers } from './tables';

/** Background of the screen: rays and falling coins. */
const background: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#5c1730', '#a8323a', '#6b1c34', '#2a1028']);
  pen.fillRect(0, 0, w, h);
  pen.save();
  pen.translate(w / 2, 370);
  pen.fillStyle = 'rgba(255,214,130,0.16)';
  for (let i = 0; i < 18; i++) {
    pen.rotate(Math.PI / 9);
    pen.beginPath();
    pen.moveTo(0, 0);
    pen.lineTo(900, -70);
    pen.lineTo(900, 70);
    pen.fill();
  }
  pen.translate(-w / 2, -370);
  pen.fillStyle = glow(pen, w / 2, 370, 380, ['rgba(255,236,170,0.8)', 'rgba(255,170,90,0)']);
  pen.fillRect(0, 0, w, 760);
  for (let i = 0; i < 34; i++) {
    const size = 22 + 26 * pseudoRandom(`coin ${i}`);
    const [x, y] = [pseudoRandom(`coin x ${i}`) * w, 190 + pseudoRandom(`coin y ${i}`) * 510];
    symbol(
      pen,
      i % 3 ? 'two-coins' : 'cut-diamond',
      x,
      y,
      size,
      i % 3 ? ['#ffe9a0', '#e2a23a'] : ['#cfe8ff', '#4f9bff'],
    );
  }
  pen.restore();
  for (const [inset, width, color] of [
    [4, 8, '#7a4a16'],
    [5, 4, '#f0bd5a'],
  ] as const) {
    pen.lineWidth = width;
    pen.strokeStyle = color;
    pen.strokeRect(inset, inset, w - 2 * inset, h - 2 * inset);
  }
};

const figureOf = (tier: string) => findCard(tiers[Number(tier) - 1]?.hero ?? tiers[0].hero)?.figure ?? '';
/** True for pictures of tabs that are not selected. */
const isPlain = (name: string) => name.endsWith('_1_png');

const art: readonly Family[] = [
  [/^czsc_gift_(\d)/, (_, tier) => look(480, 460, (pen, w, h) => paintFigure(pen, figureOf(tier), w / 2, h - 14, 2.3))],
  [/^czsc_di07/, () => look(206, 88, frames.button('gold'))],
  [/^czsc_di08/, () => look(206, 88, frames.button('blue'))],
  [/^czsc_jiazhi(\d+)/, (_, worth) => lettering(180, 44, `价值${worth}钻石`, inks.fire)],
  [/^label_czsc_title/, () => lettering(340, 70, '首充豪礼', inks.fire)],
  [/^label_czsc_name/, () => lettering(170, 44, `仅需${tiers[0].money}元`, inks.fire)],
  [/^label_czsc_caption_(\d)/, (_, tier) => lettering(180, 40, captionOf(Number(tier)), inks.title)],
  [
    /^label_czsc_limit_(\d)_/,
    (name, tier) =>
      lettering(
        180,
        32,
        `累充${EXCHANGE_RATE * (tiers[Number(tier) - 1]?.money ?? 0)}钻石`,
        isPlain(name) ? inks.title : inks.button,
      ),
  ],
  [
    /^label_czsc_tab_(\d)_/,
    (name, tier) => lettering(180, 32, `送${nameOf(Number(tier))}`, isPlain(name) ? inks.title : inks.fire),
  ],
];

export const first: WorldFeature = {
  server,
  tables: { f_getChaozhishouchong: [firstRows] },
  texts: {
    chargeIV: { 8: '开服第{0}天起', 9: '累计充值：{0}钻石', 32: '累计充值达到指定金额，即可领取三天超值奖励' },
    activityIV: { 18: '已领完' },
  },
  words: { mrsc_ljlq: '立即领取' },
  effects: {
    mbxt_hero_0: { look: 'rays', centre: [340, 340] },
    czsc_main_2: { look: 'rays', centre: [340, 340] },
    czsc_main_3: { look: 'rays', centre: [340, 340] },
  },
  parts: { czsc_jiazhi: tiers.map(({ worth }) => `${worth}`) },
  art,
  remote: [
    [/^czsc\/czsc_bg/, () => look(700, 1130, background)],
    [
      /^czsc\/czsc_main_(\d)/,
      () =>
        look(680, 680, (pen, w) => {
          pen.fillStyle = glow(pen, w / 2, w / 2, w / 2, ['rgba(255,240,190,0.6)', 'rgba(255,226,150,0)']);
          pen.fillRect(0, 0, w, w);
        }),
    ],
  ],
};

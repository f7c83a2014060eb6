import { glow, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { ribbon } from '../../art/frames';
import { type Family, inks, look, thing } from '../../art/looks';
import type { Thing } from '../../art/things';
import { card } from '../../content/cast';
import type { WorldFeature } from '../../WorldFeature';
import { dealServer as server } from './server';
import { dealActivities, flashDeals } from './tables';

/** How an activity looks: the title and text of its caption, its icon and its hero. */
interface ActivityLook {
  title: string;
  words: string;
  thing: Thing;
  hero: number;
}
const activityLooks: readonly ActivityLook[] = [
  { title: '召唤秒杀', words: '今日限定，售完即止', thing: ['card-pickup', 'purple'], hero: 401 },
  { title: '装备秒杀', words: '今日限定，售完即止', thing: ['anvil', 'silver'], hero: 103 },
  { title: '养成秒杀', words: '今日限定，售完即止', thing: ['spell-book', 'blue'], hero: 304 },
  { title: '每周秒杀', words: '登录、充值越多天，好货越多', thing: ['lightning-trio', 'gold'], hero: 305 },
];
const lookOf = (id: string) => activityLooks[Number(id) - 1] ?? activityLooks[0];

const art: readonly Family[] = [
  [/^mrms_icon_(\d)/, (_, n) => thing(88, 92, lookOf(n).thing)],
  [/^mrsc_icon_1/, () => thing(88, 92, ['coins', 'gold'])],
  [/^mrsc_daizi/, () => look(648, 48, ribbon)],
  [
    /^mrsc_title/,
    () => look(220, 90, (pen, w, h) => write(pen, '每日特惠', w / 2, h / 2, w, { ...inks.fire, size: 50 })),
  ],
  [
    /^mrms_title_(\d)/,
    (_, n) =>
      look(340, 180, (pen, w) => {
        write(pen, lookOf(n).title, w / 2, 60, w, { ...inks.fire, size: 74 });
        write(pen, lookOf(n).words, w / 2, 136, w, { ...inks.title, size: 26 });
      }),
  ],
];

export const deals: WorldFeature = {
  server,
  tables: { f_getDailySeckill: [dealActivities, flashDeals] },
  texts: {
    lymsIV: {
      1: '是否花费{0}钻石购买这件秒杀商品？',
      2: '累计登录{0}天后才能购买',
      3: '今日累计充值{0}元后才能购买，是否前往充值？',
      4: 'VIP等级不足，是否前往提升？',
      5: '活动已经结束',
      6: '钻石不足，是否前往获取？',
      7: '累计充值{0}天后才能购买，今日充值任意金额即可达成，是否前往充值？',
      8: '今日已经充值，明天再来充值即可累计天数',
    },
  },
  art,
  remote: [
    [
      /^dailycharge\/mrms_(\d)/,
      (_, n) =>
        look(300, 230, async (pen, w, h) => {
          pen.fillStyle = glow(pen, w / 2, h / 2, 150, ['rgba(255,226,150,0.6)', 'rgba(255,200,110,0)']);
          pen.fillRect(0, 0, w, h);
          await paintFigure(pen, card(lookOf(n).hero).figure, w / 2, h - 8, 1.15);
        }),
    ],
  ],
};

import { type Family, stamp } from '../../art/looks';
import type { WorldFeature } from '../../WorldFeature';
import { poster } from './poster';
import { fundServer as server } from './server';
import { conditions, fundOffers, growthRewards, vipRewards } from './tables';

/** Title, text and hero of the picture above each VIP fund. */
const banners = [
  ['钻石基金', '三十天，天天领好礼', 209],
  ['尊享基金', '三十天，天天领珍宝', 310],
] as const;

const art: readonly Family[] = [
  [/^czjj_banner/, () => poster('成长基金', '购买后，升级就能领取海量钻石', 204, 700, 256)],
  [/^czjj_active/, () => stamp('已激活')],
  [
    /^zxjj_banner_(\d)/,
    (_, n) => {
      const [title, words, hero] = banners[Number(n) - 1] ?? banners[0];
      return poster(title, words, hero, 700, 396);
    },
  ],
];

export const funds: WorldFeature = {
  server,
  tables: {
    f_getFundCharge: [fundOffers],
    f_getFund: [growthRewards],
    f_getFundVIP: [vipRewards],
    f_getFundCondition: [conditions],
  },
  texts: {
    chargeIV: { 22: '第{0}天' },
    activityIV: { 15: '达到{0}级', 16: '请先购买基金' },
  },
  words: { weidacheng: '未达成' },
  art,
};

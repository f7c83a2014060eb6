import { banner } from '../../activity/framework/banner';
import type { Family } from '../../art/looks';
import type { WorldFeature } from '../../WorldFeature';
import { sumServer as server } from './server';
import { sumGifts } from './tables';

/** Texts and hero of the pictures above the gifts: `lchl_back_1`, `lchl_back_2` and so on. */
const banners: readonly (readonly [title: string, words: string, hero: number])[] = [
  ['开服累充', '首周累计充值，豪礼步步高升', 401],
  ['累计充值', '充值累计达标，即可领取好礼', 305],
  ['累充盛典', '越充越多，奖励越丰厚', 204],
  ['累充狂欢', '累计充值，领取稀有养成道具', 103],
  ['岁末累充', '辞旧迎新，充值好礼送不停', 402],
];

const art: readonly Family[] = [[/^lchl_back_(\d)/, (_, n) => banner(...(banners[Number(n) - 1] ?? banners[0]))]];

export const sums: WorldFeature = {
  server,
  tables: { f_getAccRecharge: [sumGifts] },
  texts: { activityIV: { 17: '累计充值{0}钻石' } },
  art,
};

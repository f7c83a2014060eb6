import type { WorldFeature } from '../../../WorldFeature';
import { art } from './art';
import { offerServer as server } from './server';
import { diamondPacks, moneyPacks } from './tables';

export const specialOffers: WorldFeature = {
  server,
  tables: { f_getXSTH: [moneyPacks], f_getzsXsth: [diamondPacks] },
  texts: { xsthIV: { 1: '活动已经结束', 2: '该礼包已售罄', 3: '原价：', 4: '剩余次数：', 5: '{0}折' } },
  art,
};

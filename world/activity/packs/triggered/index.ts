import type { WorldFeature } from '../../../WorldFeature';
import { art } from './art';
import { triggeredServer as server } from './server';
import { constants, rows } from './tables';

export const triggeredOffers: WorldFeature = {
  server,
  tables: { f_getTriShop: [rows], f_getTriShopConst: [constants] },
  texts: {
    activityIV: { 30: '剩余次数：{0}', 31: '剩余时间：{0}', 32: '该礼包已购买', 34: '该礼包已结束' },
  },
  art,
};

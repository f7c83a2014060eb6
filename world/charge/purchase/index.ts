import type { WorldFeature } from '../../WorldFeature';
import { purchaseServer } from './server';
import { constants, products, store } from './tables';

export const purchase: WorldFeature = {
  server: purchaseServer,
  tables: {
    f_getCharge: [constants],
    f_getSysCharge: [products],
    f_getChargeIos: [store],
    f_getChargeGooglePay: [store],
  },
  texts: {
    chargeIV: { 7: '正在支付，请稍候' },
    activityIV: { 29: '当前未开放' },
  },
};

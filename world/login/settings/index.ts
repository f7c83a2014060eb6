import type { WorldFeature } from '../../WorldFeature';
import { settings as server } from './server';
import { shezhiIV } from './texts';

export const settings: WorldFeature = {
  server,
  texts: { shezhiIV, duihuanmaIV: { 1: '请输入礼包码' }, jibanIV: { 5: '{0}级开启' } },
};

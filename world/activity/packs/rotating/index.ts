import type { WorldFeature } from '../../../WorldFeature';
import { art, remote } from './art';
import { rotatingServer as server } from './server';
import { rotatingPacks as rows } from './tables';

export const rotating: WorldFeature = {
  server,
  tables: { f_getXJHL: [rows] },
  texts: { xjhlIV: { 1: '活动已经结束', 2: '你已购买该礼包' } },
  art,
  remote,
  effects: { xjhl_eff1: { look: 'halo', width: 316, height: 112 } },
};

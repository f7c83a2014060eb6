import type { WorldFeature } from '../../../WorldFeature';
import { art, remote } from './art';
import { sweetsServer as server } from './server';

export const adventureSweets: WorldFeature = {
  server,
  art,
  remote,
  words: { mxwf_sweet: '选择糖果' },
  texts: {
    maoXianIV: {
      1: '持有：',
      2: '没有这位英雄喜欢的糖果<br/>完成冒险可以获得糖果',
      16: '虚位以待',
    },
  },
};

import type { WorldFeature } from '../../WorldFeature';
import { pictures } from './art';
import { heroHouse as server } from './server';
import { houseTexts as texts } from './texts';

export const heroHouse: WorldFeature = {
  server,
  texts,
  remote: pictures,
  words: { tab_yxhc: '英雄合成', tab_yxfj: '英雄分解', tab_yxzhih: '英雄置换' },
  effects: {
    yxsd_dizuo: { look: 'rays' },
    yxsd_baozha: { look: 'burst', once: true },
  },
};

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
    // Light behind the hero that an exchange gives, and the burst in which the two heroes merge
    yxsd_dizuo: { look: 'rays', centre: [266, 166] },
    yxsd_baozha: { look: 'burst', once: true, centre: [396, 396] },
  },
};

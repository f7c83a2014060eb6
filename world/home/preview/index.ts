import { GnygConstCVO } from '../../../src/home/preview/tables';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';

export const preview: WorldFeature = {
  // From role level 2 to 69, the home screen announces the function that unlocks next.
  tables: { f_getGnygConst: [block(GnygConstCVO, [{ id: 1, $_valueStr: '2,70' }])] },
  art,
  texts: {
    commonIV: { 37: '{0}级开启', 68: '已开启' },
    chatIV: { 8: '大家好呀！|一起冒险吧！|大家今天打到哪一关了？', 13: '玩家等级' },
  },
  words: { gnyg_gnyg: '功能预告', gnyg_yugao1: '预告' },
  effects: {
    // The client places the first two effects too far up and left. These centres correct that.
    gnkq_juji: { look: 'burst', once: true, centre: [406, 396] },
    gnkq_xunhuan: { look: 'rays', centre: [396, 406] },
    gnkq_qiehuan2: { look: 'burst', once: true },
  },
};

import type { WorldFeature } from '../../../WorldFeature';
import { art } from './art';
import { soulServer as server } from './server';
import { soulTables as tables } from './tables';
import { soulTexts as texts } from './texts';

export const warSouls: WorldFeature = {
  server,
  tables,
  texts,
  art,
  words: {
    tab_zhanling: '战灵',
    color1_3: '蓝色战灵',
    color1_4: '紫色战灵',
    color1_5: '橙色战灵',
    color1_6: '红色战灵',
    color1_7: '金色战灵',
  },
};

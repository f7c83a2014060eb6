/*
 * Bundles the server logic, tables, texts, pictures and words of the adventurers' commissions,
 * ranks and grades into one feature.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { adventurers as server } from './server';
import { adventurerTables as tables } from './tables';
import { adventurerTexts as texts } from './texts';

export const adventurersGuild: WorldFeature = {
  server,
  tables,
  texts,
  art,
  words: { yongzhe_meizhou: '每周', yongzhe_wanfa: '玩法', yongzhe_yancheng: '养成' },
};

/*
 * Joins the server logic, tables, texts and pictures of the weekly targets into one feature.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { targetServer as server } from './server';
import { tables } from './tables';

/**
 * The keys in `words` end in the page names that tables.ts puts into `$_groupres`.
 */
export const targets: WorldFeature = {
  server,
  tables,
  texts: {
    shopIV: { 11: '免费' },
    dailyTaskIV: {
      6: '第{0}天',
      8: '开服第{0}天开启',
      12: '（{0}级可购买）',
      13: '当前排名：{0}',
      14: '目标积分',
    },
  },
  words: {
    sevendaytarget_daily: '每日目标',
    sevendaytarget_hero: '英雄培养',
    sevendaytarget_equipment: '装备提升',
    sevendaytarget_sale: '限时特卖',
  },
  art,
};

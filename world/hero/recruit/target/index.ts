/*
 * Bundles targeted recruiting and hero swapping into one feature object. The chances in text 7 are
 * generated from the same `odds` with which `targetServer` draws, so they follow a change by
 * themselves.
 */
import type { WorldFeature } from '../../../WorldFeature';
import { describeOdds } from '../draw/odds';
import { art, targetPictures } from './art';
import { odds, targetServer } from './server';
import { targetTables } from './tables';

/**
 * The other rules in text 7 are typed by hand. Adapt them if the server changes what a draw gives
 * or which heroes can be swapped.
 */
export const targetedDraw: WorldFeature = {
  remote: targetPictures,
  server: targetServer,
  tables: targetTables,
  art,
  words: {
    tab_skzf: '占星召唤',
    tab_yxzh: '英雄转化',
    btn_dxzm: '召唤英雄',
    btn_yxzh: '转化英雄',
    dxjujue: '保留英雄',
    dxjieshou: '接受转化',
  },
  effects: {
    dx_zhaomu_box: { look: 'halo', width: 176, height: 198 },
    dx_zhaomu_eff: { look: 'gather', once: true, scale: 1.5, centre: [343, 503] },
    dx_eff_ball: { look: 'burst', once: true },
    dx_eff_baoza: { look: 'burst', once: true, centre: [340, 340] },
  },
  texts: {
    dingxiangIV: {
      1: '选择一个阵营，占星师将从中召来一名英雄<br/>必得A级及以上英雄',
      2: '请先选择一个阵营',
      3: '请先选择要转化的英雄',
      4: '？？？',
      5: '{0}级',
      6: '请先决定是否接受当前的转化',
      7: `1. 每次召唤消耗一颗占星宝珠，可自选阵营。<br/>2. 各品质英雄的概率：<br/>${describeOdds(odds)}<br/>3. 每次召唤还会获得同阵营英雄碎片和转魂丹。<br/>4. 转魂丹可将未上阵的S级及以上英雄转化为另一名同品质英雄，等级、突破和星级不变。`,
    },
  },
};

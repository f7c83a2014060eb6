/*
 * Bundles the parts of the recommended line-ups into one feature object. `tables` exposes the same
 * `lineUps` rows from which `lineUpServer` checks and pays the rewards.
 */
import type { WorldFeature } from '../../../WorldFeature';
import { art, lineUpPictures } from './art';
import { lineUpServer } from './server';
import { lineUps } from './tables';

export const recommendedLineUps: WorldFeature = {
  remote: lineUpPictures,
  server: lineUpServer,
  tables: { f_getTuijianTeam: [lineUps] },
  art,
  texts: {
    commonIV: { 130: '推荐英雄', 131: '突破后的天赋', 132: '突破+', 133: '：' },
    heroIV: {
      238: '拥有的英雄不足，无法领取',
      264: '除主角外拥有阵容中的{0}名英雄可领取',
      291: '组合技能',
      292: '获取途径',
    },
  },
};

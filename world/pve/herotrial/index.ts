import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { heroTrialServer as server } from './server';
import { levels, numbers, rows, trialBosses } from './tables';

export const heroTrial: WorldFeature = {
  server,
  tables: { f_getYxsl: [rows, levels, numbers], monster_data: [trialBosses] },
  art,
  remote,
  texts: {
    yxslIV: {
      2: '是否花费{0}钻石购买1次挑战次数？',
      9: '月',
      10: '日',
      12: '购买成功',
      13: '今日剩余购买次数：',
    },
    sxmjIV: { 17: '{0}秒' },
  },
};

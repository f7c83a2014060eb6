import type { WorldFeature } from '../../../WorldFeature';
import { trialRankServer as server } from './server';

export const trialRanks: WorldFeature = {
  server,
  texts: {
    nShilianIV: {
      33: '第{0}层',
      34: '名次',
      35: '排行奖励',
      36: '我的排名',
      37: '尚未上榜，挑战更高层数即可上榜',
      63: '第{0}层',
    },
  },
};

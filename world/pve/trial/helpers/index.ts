import type { WorldFeature } from '../../../WorldFeature';
import { trialHelpServer as server } from './server';

export const trialHelpers: WorldFeature = {
  server,
  texts: {
    nShilianIV: {
      26: '{0}·{1}',
      28: '已派遣',
      29: '当前援助英雄',
      31: '借用英雄',
      32: '派遣英雄',
      42: '已借用',
      43: '尚未借用英雄\n借用的英雄可以加入试炼队伍',
      49: '自己的英雄',
      50: '该英雄战力过高，无法借用',
      51: '已借用一名英雄，归还后才能借用其他英雄',
      52: '今日已派遣过英雄',
      68: '该英雄正在试炼中，试炼结束后才能归还',
      71: '战力过高\n无法借用',
      72: '派遣奖励',
      73: '每次援助奖励',
    },
  },
  words: { guihuan: '归还' },
};

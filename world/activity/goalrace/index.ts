import type { WorldFeature } from '../../WorldFeature';
import { art, pictures } from './art';
import { goalRaceServer as server } from './server';
import { tables } from './tables';

export const goalRaces: WorldFeature = {
  server,
  tables,
  remote: pictures,
  art,
  effects: { quanming_rank_eff: { look: 'rays' } },
  texts: {
    activityIV: {
      22: '1. 活动期间完成目标，即可领取对应奖励。<br/>2. 达到上榜条件的玩家按累计数值排名，数值越高名次越靠前。<br/>3. 活动结束后，排名奖励将通过邮件发放。<br/>4. 活动结束时未领取的目标奖励将通过邮件发放。',
    },
    qmzmIV: {
      1: '名次',
      2: '玩家',
      3: '成绩',
      4: '奖励',
      5: '我的排名',
      8: '未上榜',
      9: '上榜条件：',
      10: '虚位以待',
      13: '活动暂未开启',
    },
  },
};

import { CHECKPOINTS_PER_PAGE } from '../../content/curve';
import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { rankServer as server } from './server';
import { stages, types } from './tables';

export const rankings: WorldFeature = {
  server,
  tables: { f_getRankType: [types], f_getRankStageAward: [stages] },
  texts: {
    rankIV: {
      1: [
        '1. 排行榜显示本服前100名的玩家。',
        '2. 每天可以为每个榜单的第一名点赞一次，并获得奖励。',
        '3. 达到榜单的阶段目标，即可领取阶段奖励，每个奖励只能领取一次。',
        '4. 最先达到目标的五名玩家将留名于此。',
        `5. 关卡榜的目标按关卡总数计算，每章${CHECKPOINTS_PER_PAGE}关：第${CHECKPOINTS_PER_PAGE + 5}关即2-5。`,
      ].join('\n'),
      2: '未上榜',
      3: '我的排名：',
      5: '{0}级开启',
      6: '虚位以待',
      7: '公会：',
      8: '暂无公会',
      9: '暂时没有可以点赞的玩家',
      10: '时可领取',
      11: '首位达成：',
    },
    qmzmIV: { 10: '虚位以待' },
  },
  art,
  remote,
  effects: { phb_gift: { look: 'thing', thing: ['present', 'red'], width: 84 } },
};

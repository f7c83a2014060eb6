import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { heroTrialServer as server } from './server';
import { FREE, levels, MOST_BOUGHT, numbers, rows, trialBosses } from './tables';

export const heroTrial: WorldFeature = {
  server,
  tables: { f_getYxsl: [rows, levels, numbers], monster_data: [trialBosses] },
  art,
  remote,
  texts: {
    yxslIV: {
      1: [
        '1. 活动期间挑战试炼首领，对首领造成的伤害越高，奖励等级越高。',
        `2. 每天可免费挑战${FREE}次，还可用钻石购买${MOST_BOUGHT}次。`,
        '3. 战斗在全队倒下或10分钟后结束，奖励立即发放。',
        '4. 活动期间首领会更换，次数每日零点重置。',
      ].join('\n'),
      2: '是否花费{0}钻石购买1次挑战次数？',
      3: '{0} ~ {1}',
      4: '剩余次数：{0}/{1}',
      5: '伤害越高，奖励越好',
      6: '{0}级 伤害{1}',
      7: '活动已结束',
      8: '最高可得',
      9: '月',
      10: '日',
      12: '购买成功',
      13: '今日剩余购买次数：',
      14: '今日的购买次数已经用完',
    },
    sxmjIV: { 17: '{0}秒' },
  },
};

import type { WorldFeature } from '../../../WorldFeature';
import { art as shared } from '../art';
import { describeOdds } from '../odds';
import { art, pictures } from './art';
import { wishSummon as server } from './server';
import { grades, others, tables } from './tables';

const chances = grades.map(
  ({ name, rate, guarantee }) => `${name}：${rate / 100}%（含必得），连续${guarantee - 1}次未获得时，下一次必得`,
);

export const wishSummons: WorldFeature = {
  server,
  tables,
  art: [...shared, ...art],
  remote: pictures,
  effects: { xyzm_eff: { look: 'burst', once: true, scale: 2 } },
  texts: {
    xyzmIV: {
      1: `1. 先选定一份心愿大奖，再进行召唤；大奖可随时更换，累计次数保留。
2. 召唤到所选大奖的概率：
${chances.join('\n')}
3. 未召唤到大奖时，获得以下奖励之一：
${describeOdds(others)}
4. 召唤十次额外赠送圣阶石×5。`,
      2: '再召唤{0}次必得心愿大奖',
      3: '选定心愿大奖，让它从星阵中降临',
      4: '免费次数：',
      5: '钻石召唤：{0}/{1}',
      6: '请先选择心愿大奖',
      7: '点击中央，选择你的心愿大奖',
      8: '心愿之花不足，是否前往获取？',
      9: '活动已结束，无法召唤',
      10: '选择一位你最想要的英雄',
    },
  },
};

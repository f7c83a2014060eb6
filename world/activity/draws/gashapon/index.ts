import type { WorldFeature } from '../../../WorldFeature';
import { art, pictures } from './art';
import { gashapon as server } from './server';
import { CAPSULES, grandPrizeRate, smallRate, tables } from './tables';

const percent = (rate: number) => `${(100 * rate).toFixed(2)}%`;

export const gashapons: WorldFeature = {
  server,
  tables,
  art,
  remote: pictures,
  texts: {
    xyndIV: {
      1: `1. 先选定一份大奖，它会和${CAPSULES - 1}份小奖一起装进扭蛋机，每次扭出一颗。
2. 扭出的小奖不会重复，最多${CAPSULES}次必得大奖；获得大奖后，扭蛋机重新装满。
3. 平均每次扭出大奖的概率为${percent(grandPrizeRate)}，每份小奖的概率均为${percent(smallRate)}。
4. 大奖可随时更换，已扭的次数保留。优先使用扭蛋币。`,
      2: '请先选择你的大奖',
      3: '装入心仪的大奖，扭出一份惊喜',
      4: '活动即将结束，不能再扭蛋了',
      5: '选择一份大奖装进扭蛋机',
    },
  },
};

import type { WorldFeature } from '../../WorldFeature';
import { art, goalPicture } from './art';
import { goalServer as server } from './server';
import { goalTables as tables } from './tables';

export const goals: WorldFeature = {
  remote: [[/^aimtask\/(bg_02|5-\d|main_icon_\d|eff_item)$/, (_, name) => goalPicture(name)]],
  server,
  tables,
  art,
  texts: {
    aimTaskIV: {
      2: '目标星级',
      3: '{0}星',
      31: '星级属性',
      32: '目标达成',
      33: '星级属性',
    },
    yongzheIV: { 13: '已激活', 22: '全队{0}' },
  },
  words: { mbxt_djxx: '点亮星辰' },
  effects: {
    aim_task_star0: { look: 'thing', thing: ['round-star', 'gold'], width: 30 },
    aim_task_star1: { look: 'thing', thing: ['round-star', 'gold'], width: 84 },
    aim_task_star2: { look: 'thing', thing: ['round-star', 'red'], width: 84 },
    mbxt_gxsj: { look: 'word', once: true, word: '星阶提升', size: 48 },
    aimtask_xingxing: { look: 'burst', once: true },
    aimtask_lizi: { look: 'burst', once: true },
  },
};

/*
 * Bundles the server part, tables, texts, effects and pictures of the hero rounds as plain data.
 * The task table travels with `lastBlocks` from the daily tasks, in the same response and after
 * the activity's own rows.
 */
import type { WorldFeature } from '../../WorldFeature';
import { lastBlocks } from '../daily/tables';
import { art } from './art';
import { knightServer as server } from './server';
import { rounds, tasks } from './tables';

export const knight: WorldFeature = {
  server,
  tables: { f_getKnightAct: [rounds], f_getKnightActTask: [tasks, ...lastBlocks] },
  texts: {
    aimTaskIV: {
      15: '完成全部任务，赢取{0}',
      16: '级英雄 ',
      17: '任务进度：{0}',
      18: '还有任务没有完成',
      19: '本轮已结束',
      20: '剩余时间：{0}',
      34: '查看',
    },
  },
  effects: {
    mbrw_back_light: { look: 'rays', scale: 2.4 },
    mbrw_desc_title: { look: 'word', word: '骑士任务', size: 54 },
    mbxt_right_btn: { look: 'halo', width: 36, height: 56 },
  },
  art,
};

import type { WorldFeature } from '../../WorldFeature';
import { banner } from '../framework/banner';
import { eventTasks as server } from './server';
import { acts, rows, types } from './tables';

export const taskList: WorldFeature = {
  server,
  tables: { f_getSxyl: [acts, types, rows] },
  texts: { sxylIV: { 1: '进度', 2: '活动已经结束', 3: '活动已经结束，不能再领取了' } },
  remote: [[/^sxyl\/banner/, () => banner('庆典任务', '完成任务，领取庆典好礼', 206)]],
};

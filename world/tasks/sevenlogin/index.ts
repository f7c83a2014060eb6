/*
 * Joins the claim logic, the day and activity tables, the texts and the pictures of the login
 * gifts into one feature.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { loginGifts as server } from './server';
import { activities, days } from './tables';

export const sevenLogin: WorldFeature = {
  server,
  tables: { f_getSevenLogin: [days, activities] },
  texts: { activityIV: { 20: '还没到领取的日子', 42: '第{0}天' } },
  words: { sevendaylogin_zhanli: '战力' },
  art,
};

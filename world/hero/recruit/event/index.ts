/*
 * Bundles the event's pictures, server part, tables and texts into one feature object, without
 * logic of its own.
 */
import type { WorldFeature } from '../../../WorldFeature';
import { art, eventPictures } from './art';
import { eventDrawServer } from './server';
import { events, rewards } from './tables';

/**
 * The effect `jyzh_guang` must keep this name, because the fifth reward of each event refers to it
 * in `$_gains_effect`.
 */
export const eventDraw: WorldFeature = {
  remote: eventPictures,
  server: eventDrawServer,
  tables: { f_getjyzh: [events, rewards] },
  art,
  effects: { jyzh_guang: { look: 'halo', width: 98, height: 103 } },
  texts: {
    jyzhIV: {
      1: '1. 活动期间，画面中的英雄出现概率提升。<br/>2. 每{0}次招募内必得画面中的英雄之一，获得后重新计数；活动结束后次数清零。<br/>3. 招募次数达到要求后，可依次领取累计奖励。<br/>4. 每日有一次免费招募。<br/>5. 高级招募价格相同，英雄概率不提升，但可获得招募积分和招募币。',
      7: '已招募次数：',
      8: '达到次数后，在招募页面领取奖励',
      9: '活动已结束，无法领取',
      10: '活动已结束，无法招募',
    },
  },
};

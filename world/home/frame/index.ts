import type { WorldFeature } from '../../WorldFeature';
import { art, offer } from './art';

export const frame: WorldFeature = {
  art,
  texts: { commonIV: { 4: '级' }, activityIV: { 21: '许愿池{0}级开启' }, aimTaskIV: { 4: '目标奖励可领取' } },
  effects: {
    // A light that runs around the round part of the battle button
    zhengzhan: { look: 'orbit', once: true, width: 86, height: 86, centre: [256, 241] },
    ffts_eff: { look: 'own', width: 96, height: 104, paint: offer },
    aimtask_kelingqu: { look: 'orbit', width: 70, height: 70, centre: [60, 115] },
    kf1v1_guanjun: { look: 'orbit', width: 108, height: 108, centre: [140, 220] },
  },
};

/*
 * Bundles the server logic, pictures and texts of the hero collection into one feature.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { heroBookServer } from './server';

export const heroBook: WorldFeature = {
  server: heroBookServer,
  art,
  words: { djlq: '领取' },
  texts: { heroIV: { 23: '获得该英雄后，就能领取这份奖励', 26: '可领取奖励' } },
};

/*
 * Combines the server part, texts and pictures of the packs with chosen rewards, and keeps packs
 * priced in money and in diamonds in separate tables.
 */
import type { WorldFeature } from '../../../WorldFeature';
import { banner } from '../../framework/banner';
import { art } from './art';
import { customServer as server } from './server';
import { diamondPacks, moneyPacks } from './tables';

export const customPacks: WorldFeature = {
  server,
  tables: { f_getDZLB: [moneyPacks], f_getzsDzlb: [diamondPacks] },
  texts: { dzlbIV: { 1: '剩余次数：{0}', 2: '请从每一栏中各选择一个奖励', 3: '从每一栏中各选择一个心仪的奖励' } },
  art,
  remote: [[/^dzlb\/banner/, () => banner('定制礼包', '心仪奖励，自由搭配', 303)]],
};

/*
 * Bundles the server part, tables, texts and pictures of the guild red packets into one feature of
 * the world.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { redPacketServer as server } from './server';
import { offers, packets } from './tables';
import { texts } from './texts';

export const redPackets: WorldFeature = {
  server,
  tables: { f_getGuildRP: [packets], f_getGuildRPCharge: [offers] },
  texts,
  words: { qhb: '抢红包', mffhb: '免费发红包' },
  art,
};

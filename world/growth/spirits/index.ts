/*
 * Combines the server part, tables, texts and pictures of spirits into one feature, and adds the
 * looks of three effects, two of them played once.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { spiritServer as server } from './server';
import { spiritTables as tables } from './tables';
import { texts } from './texts';

export const spiritFeature: WorldFeature = {
  server,
  tables,
  texts,
  art,
  remote,
  effects: {
    jingling_chongbang_eff: { look: 'orbit', width: 84, height: 84 },
    jingling_juji: { look: 'gather', once: true },
    jingling_zhongdian: { look: 'burst', once: true },
  },
};

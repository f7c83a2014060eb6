/*
 * Joins the server part, tables, texts and pictures of recruiting into one feature, and adds
 * button words and effects. Pictures come in two lists: `remote` for names with a folder, such as
 * `zhaomu/pool1`, and `art` for names without one.
 */
import type { WorldFeature } from '../../../WorldFeature';
import { art, recruitPictures } from './art';
import { recruitServer as server } from './server';
import { recruitTables as tables } from './tables';
import { recruitTexts as texts } from './texts';

export const recruitDraw: WorldFeature = {
  remote: recruitPictures,
  server,
  tables,
  texts,
  art,
  words: {
    zhaomu1: '招募一次',
    zhaomu1free: '免费招募',
    zhaomu10: '招募十次',
    zaichou1ci: '再招一次',
    zcsc: '再招十次',
  },
  effects: {
    zhaomu_eff_new1: { look: 'rays', scale: 3, centre: [180, 320] },
    zhaomu_eff_new2: { look: 'gather', once: true, centre: [180, 320] },
    zhaomu_eff_4_2: { look: 'burst', once: true, centre: [400, 400] },
    zhaomu_eff_5_2: { look: 'burst', once: true, centre: [400, 400] },
    zm_camp_eff: { look: 'halo', width: 220, height: 300 },
  },
};

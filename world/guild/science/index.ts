import type { WorldFeature } from '../../WorldFeature';
import { art, remote, words } from './art';
import { scienceServer as server } from './server';
import { levels, phases, rows, types } from './tables';
import { texts } from './texts';

export const science: WorldFeature = {
  server,
  tables: { f_getGScience: [types, rows, levels, phases] },
  texts,
  words,
  art,
  remote,
  effects: {
    gscience_tupo: { look: 'burst', once: true },
    gscience_fire: { look: 'burst', once: true },
  },
};

import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { growth as server } from './server';
import { growthTables as tables } from './tables';
import { growthTexts as texts } from './texts';

export const heroGrowth: WorldFeature = {
  server,
  tables,
  texts,
  art,
  effects: {
    juese_juexing_man: { look: 'thing', thing: ['meditation', 'blue'], width: 130, height: 130 },
    juese_juexing_mian: { look: 'halo', width: 100, height: 8 },
    juese_juexing_useStart: { look: 'burst', once: true },
    juese_juexing_useEnd: { look: 'burst', once: true },
    juese_juexing_upStart: { look: 'burst', once: true },
    juese_juexing_upEnd: { look: 'burst', once: true },
  },
};

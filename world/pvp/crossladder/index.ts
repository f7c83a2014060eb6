import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { crossLadderServer as server } from './server';
import { bands, chests, labels } from './tables';
import { texts } from './texts';

export const crossladder: WorldFeature = {
  server,
  tables: {
    f_getCrossPvpConst: [labels],
    f_getCrossPvpCountAward: [chests],
    f_getCrossPvpRankAward: [bands],
  },
  texts,
  words: {},
  art,
  remote,
  effects: {},
};

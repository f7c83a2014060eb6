import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { sealMapServer as server } from './server';
import { constants, drops, points } from './tables';
import { texts } from './texts';

export const sealMap: WorldFeature = {
  server,
  tables: { f_getFyyw: [constants, points], drop_data: [drops] },
  texts,
  words: { qwfy: '前往封印', fengyin: '封印' },
  art,
  remote,
};

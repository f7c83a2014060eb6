import type { WorldFeature } from '../../WorldFeature';
import { art, effects, remote } from './art';
import { strongholdServer as server } from './server';
import { tables } from './tables';
import { texts } from './texts';

export const strongholds: WorldFeature = {
  server,
  tables,
  texts,
  art,
  remote,
  effects,
  words: { jdqd_duoqi: '夺旗' },
};

import type { WorldFeature } from '../../WorldFeature';
import { remote } from './art';
import { buffs } from './blessings';
import { trialServer as server } from './server';
import { constants, levels, rankRewards } from './tables';
import { texts } from './texts';

export const trial: WorldFeature = {
  server,
  tables: { f_getNShilianCVO: [levels, rankRewards, buffs, constants] },
  texts,
  remote,
};

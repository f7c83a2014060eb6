import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { campDungeonServer as server } from './server';
import { chapters, constants, damageRewards, rules } from './tables';
import { texts } from './texts';

export const campDungeon: WorldFeature = {
  server,
  tables: {
    f_getCampDunConst: [constants],
    f_getCampDunOpen: [rules],
    f_getCampDunChap: [chapters],
    CampDunAwardDicCVO: [damageRewards],
  },
  texts,
  art,
  remote,
  effects: {
    lgmj_sg: { look: 'rays', width: 180, height: 180 },
    lgmj_yy: { look: 'orbit', width: 180, height: 180 },
    lgmj_hd: { look: 'fire', width: 180, height: 180 },
  },
};

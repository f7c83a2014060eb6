import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { adventureServer as server } from './server';
import { constants, events, groups, handlers, levels, missions } from './tables';
import { texts } from './texts';

export const adventure: WorldFeature = {
  server,
  tables: {
    f_getMaoXianLv: [levels],
    f_getMaoXianMission: [missions],
    f_getMaoXianEvent: [events],
    f_getMaoXianMonster: [groups],
    f_getMaoXianHandler: [handlers],
    f_getMaoXianConst: [constants],
  },
  texts,
  art,
  remote,
  effects: {
    mxwf_cloud: { look: 'burst', once: true, width: 150 },
    maoxian_chongbang_eff: { look: 'halo', width: 78, height: 78 },
  },
};

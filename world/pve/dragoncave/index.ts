import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { dragonCaveServer as server } from './server';
import { constants, holes, options, outputs, purchases, ranks, tasks } from './tables';
import { texts } from './texts';

export const dragonCave: WorldFeature = {
  server,
  tables: { f_getMolong: [constants, holes, outputs, purchases, tasks, options, ranks] },
  texts,
  art,
  remote,
  words: { mlk_ckpm: '占领排名', kfyvy_tzjl: '战斗记录', mlk_won: '挑战成功', mlk_lost: '挑战失败' },
  effects: { molong_wa: { look: 'orbit', width: 110, height: 110, centre: [256, 206] } },
};

import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { dailyServer } from './daily';
import { difficulties, floors } from './tables';
import { texts } from './texts';
import { towerServer } from './tower';

export const dungeon: WorldFeature = {
  server: (server) => {
    towerServer(server);
    dailyServer(server);
  },
  tables: { f_getDungeonDaily: [difficulties], f_getDungeonTower: [floors] },
  texts,
  art,
  remote,
  effects: {
    tower_challenge: { look: 'word', word: '点击挑战', size: 28 },
    rcfb_men: { look: 'halo', width: 112, height: 112 },
    rcfb_rctq: { look: 'button', width: 146, height: 50, word: '特权', size: 24 },
  },
};

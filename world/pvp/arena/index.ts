import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { arenaServer } from './server';
import { bands, labels, purchases, ranks, tasks } from './tables';
import { texts } from './texts';

export const arena: WorldFeature = {
  server: arenaServer,
  tables: { f_getArena: [labels, ranks, tasks, bands, purchases] },
  texts,
  art,
  remote,
  // Ring around the small button that buys attempts
  effects: { jjc_btn_effect: { look: 'orbit', width: 54, height: 54 } },
};

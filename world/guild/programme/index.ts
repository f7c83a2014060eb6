import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { programmeServer as server } from './server';
import { texts } from './texts';

/**
 * Daily activities of guild members: donations, tasks, weekly targets and skills. `../core` registers the rows of
 * `tables.ts`.
 */
export const programme: WorldFeature = {
  server,
  texts,
  art,
  remote,
  effects: {
    gskill_circle: { look: 'orbit', width: 110, height: 110 },
    gskill_boom: { look: 'burst', once: true },
  },
};

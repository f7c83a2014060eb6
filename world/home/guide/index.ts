import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { passGuide } from './passGuide';
import { guideTables as tables } from './tables';

export const guide: WorldFeature = {
  remote,
  // Who has come further has it behind him.
  server: (server) => server.grown((role) => passGuide(role)),
  tables,
  art,
  // Below the plate with its words, to the left
  effects: { guide_ren: { look: 'person' } },
};

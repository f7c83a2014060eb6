import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { completeGuides } from './completeGuides';
import { guideTables as tables } from './tables';

export const guide: WorldFeature = {
  remote,
  // Test roles that start with a higher level have already completed all guides.
  server: (server) => server.onGrowTo((role) => completeGuides(role)),
  tables,
  art,
  // The figure stands to the left, below the speech bubble.
  effects: { guide_ren: { look: 'person' } },
};

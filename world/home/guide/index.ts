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
  // The person who explains the steps of a guide in a speech bubble
  effects: { guide_ren: { look: 'person' } },
};

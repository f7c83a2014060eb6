import { adminCommands } from '../../core/admin';
import { setValues } from '../../core/values';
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

// Lets a new role skip the first battles and the guides, because they would cover other screens.
adminCommands.push({
  type: '角色',
  cmd: 'skip',
  desc: '跳过新手引导',
  example: 'skip',
  run(server, role) {
    completeGuides(role);
    setValues(server, role, { f_checkPoint: Math.max(1, role.values.f_checkPoint) });
    return '已跳过新手引导';
  },
});

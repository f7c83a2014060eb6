import { thing } from '../../art/looks';
import type { WorldFeature } from '../../WorldFeature';
import { guildGuardServer as server } from './server';
import { guardTables } from './tables';
import { texts } from './texts';

export const guard: WorldFeature = {
  server,
  tables: { f_getGward: guardTables },
  texts,
  words: { yijibai: '已击败' },
  art: [
    [/^ghsw_guard/, () => thing(88, 88, ['round-shield', 'blue'])],
    [/^ghsw_rewards/, () => thing(88, 88, ['locked-chest', 'gold'])],
  ],
  effects: { gward_zhenfa: { look: 'halo', width: 290, height: 150, centre: [126, 200] } },
};

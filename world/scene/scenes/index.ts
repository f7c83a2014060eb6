import type { WorldFeature } from '../../WorldFeature';
import { sceneTables } from './tables';

export const scenes: WorldFeature = {
  tables: sceneTables,
  effects: { guild_yanhua: { look: 'firework', once: true, centre: [400, 400] } },
};

import type { WorldFeature } from '../../WorldFeature';
import { fightServer } from './fights';

export const battlePvp: WorldFeature = { server: fightServer };

import type { WorldFeature } from '../../WorldFeature';
import { lookServer } from './server';

export const playerCard: WorldFeature = { server: lookServer };

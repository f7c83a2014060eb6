import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { buildingTables } from './tables';

export const buildings: WorldFeature = { art, tables: buildingTables, texts: { commonIV: { 129: '后开启' } } };

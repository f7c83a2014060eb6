import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';

export const rankings: WorldFeature = { art, texts: { rankIV: { 6: '虚位以待' } } };

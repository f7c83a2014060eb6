import type { WorldFeature } from '../WorldFeature';

export const home: readonly WorldFeature[] = [];

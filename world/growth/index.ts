import type { WorldFeature } from '../WorldFeature';

export const growth: readonly WorldFeature[] = [];

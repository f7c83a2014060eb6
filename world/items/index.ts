import type { WorldFeature } from '../WorldFeature';

export const items: readonly WorldFeature[] = [];

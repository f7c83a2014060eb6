import type { WorldFeature } from '../WorldFeature';

export const hero: readonly WorldFeature[] = [];

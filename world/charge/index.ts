import type { WorldFeature } from '../WorldFeature';

export const charge: readonly WorldFeature[] = [];

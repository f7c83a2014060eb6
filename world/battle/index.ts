import type { WorldFeature } from '../WorldFeature';

export const battle: readonly WorldFeature[] = [];

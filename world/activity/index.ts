import type { WorldFeature } from '../WorldFeature';

export const activity: readonly WorldFeature[] = [];

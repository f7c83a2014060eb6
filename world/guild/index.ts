import type { WorldFeature } from '../WorldFeature';

export const guild: readonly WorldFeature[] = [];

import type { WorldFeature } from '../WorldFeature';

export const pvp: readonly WorldFeature[] = [];

import type { WorldFeature } from '../WorldFeature';

export const scene: readonly WorldFeature[] = [];

import type { WorldFeature } from '../WorldFeature';

export const tasks: readonly WorldFeature[] = [];

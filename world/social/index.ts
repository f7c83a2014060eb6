import type { WorldFeature } from '../WorldFeature';

export const social: readonly WorldFeature[] = [];

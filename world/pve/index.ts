import type { WorldFeature } from '../WorldFeature';

export const pve: readonly WorldFeature[] = [];

import type { WorldFeature } from '../WorldFeature';
import { core } from './core';
import { programme } from './programme';

export const guild: readonly WorldFeature[] = [core, programme];

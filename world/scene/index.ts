import type { WorldFeature } from '../WorldFeature';
import { buildings } from './buildings';
import { scenes } from './scenes';

export const scene: readonly WorldFeature[] = [scenes, buildings];

import type { WorldFeature } from '../WorldFeature';
import { buildings } from './buildings';
import { campaign } from './campaign';
import { quickFight } from './quickfight';
import { scenes } from './scenes';

export const scene: readonly WorldFeature[] = [scenes, buildings, campaign, quickFight];

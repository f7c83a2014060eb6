import type { WorldFeature } from '../WorldFeature';
import { astrolabe } from './astrolabe';
import { costumeFeature } from './costumes';
import { petFeature } from './pets';
import { runes } from './runes';
import { spiritFeature } from './spirits';
import { spiritEquipFeature } from './spirits/equipment';
import { titleFeature } from './titles';

export const growth: readonly WorldFeature[] = [
  astrolabe,
  costumeFeature,
  petFeature,
  runes,
  spiritFeature,
  spiritEquipFeature,
  titleFeature,
];

import type { WorldFeature } from '../WorldFeature';
import { astrolabeFeature } from './astrolabe';
import { costumeFeature } from './costumes';
import { petFeature } from './pets';
import { runes } from './runes';
import { spiritFeature } from './spirits';
import { spiritEquipFeature } from './spirits/equipment';
import { titleFeature } from './titles';

export const growth: readonly WorldFeature[] = [
  astrolabeFeature,
  costumeFeature,
  petFeature,
  runes,
  spiritFeature,
  spiritEquipFeature,
  titleFeature,
];

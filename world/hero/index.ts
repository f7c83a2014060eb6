import type { WorldFeature } from '../WorldFeature';
import { attributes } from './attributes';
import { heroCards } from './cards';
import { equipment } from './equipment';
import { heroGrowth } from './growth';
import { heroLineup } from './lineup';
import { heroScreens } from './screens';

export const hero: readonly WorldFeature[] = [attributes, heroCards, heroGrowth, heroLineup, heroScreens, equipment];

import type { WorldFeature } from '../WorldFeature';
import { adventurersGuild } from './adventurer';
import { attributes } from './attributes';
import { heroBook } from './book';
import { heroCards } from './cards';
import { equipment } from './equipment';
import { heroGrowth } from './growth';
import { heroBeyond } from './growth/beyond';
import { warSouls } from './growth/souls';
import { heroHouse } from './house';
import { heroLineup } from './lineup';
import { recruitDraw } from './recruit/draw';
import { eventDraw } from './recruit/event';
import { recommendedLineUps } from './recruit/lineups';
import { targetedDraw } from './recruit/target';
import { heroScreens } from './screens';

export const hero: readonly WorldFeature[] = [
  attributes,
  heroCards,
  heroGrowth,
  heroBeyond,
  warSouls,
  heroLineup,
  heroHouse,
  heroScreens,
  equipment,
  heroBook,
  recruitDraw,
  eventDraw,
  targetedDraw,
  recommendedLineUps,
  adventurersGuild,
];

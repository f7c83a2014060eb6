import type { WorldFeature } from '../WorldFeature';
import { adventure } from './adventure';
import { adventureMemory } from './adventure/memory';
import { adventureMenus } from './adventure/menus';
import { adventureSweets } from './adventure/sweets';
import { treasureBoss } from './babyboss';
import { bounty } from './bounty';
import { campDungeon } from './campdun';
import { campStamps } from './campstamps';
import { crawl } from './crawl';
import { dragonCave } from './dragoncave';
import { dreamBoss } from './dreamboss';
import { dungeon } from './dungeon';
import { heroTrial } from './herotrial';
import { sealMap } from './sealmap';
import { treasureDig } from './treasure';
import { trial } from './trial';
import { trialHelpers } from './trial/helpers';
import { trialRanks } from './trial/ranks';
import { trialRewards } from './trial/rewards';
import { trialScreens } from './trial/screens';
import { warCollege } from './warcollege';
import { worldBoss } from './worldboss';

export const pve: readonly WorldFeature[] = [
  adventure,
  adventureMemory,
  adventureMenus,
  adventureSweets,
  treasureBoss,
  bounty,
  campDungeon,
  campStamps,
  crawl,
  dragonCave,
  dreamBoss,
  dungeon,
  heroTrial,
  sealMap,
  treasureDig,
  trial,
  trialHelpers,
  trialRanks,
  trialRewards,
  trialScreens,
  warCollege,
  worldBoss,
];

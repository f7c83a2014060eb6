import type { WorldFeature } from '../WorldFeature';
import { campDungeon } from './campdun';
import { campStamps } from './campstamps';
import { dungeon } from './dungeon';

export const pve: readonly WorldFeature[] = [campDungeon, campStamps, dungeon];

import type { WorldFeature } from '../WorldFeature';
import { auction } from './auction';
import { boss } from './boss';
import { core } from './core';
import { dungeon } from './dungeon';
import { escort } from './escort';
import { help } from './help';
import { programme } from './programme';
import { redPackets } from './redpackets';
import { science } from './science';

export const guild: readonly WorldFeature[] = [
  core,
  auction,
  boss,
  science,
  dungeon,
  escort,
  help,
  programme,
  redPackets,
];

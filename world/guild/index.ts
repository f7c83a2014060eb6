import type { WorldFeature } from '../WorldFeature';
import { auction } from './auction';
import { boss } from './boss';
import { core } from './core';
import { dungeon } from './dungeon';
import { escort } from './escort';
import { guard } from './guard';
import { help } from './help';
import { mining } from './mining';
import { programme } from './programme';
import { redPackets } from './redpackets';
import { science } from './science';
import { strongholds } from './strongholds';
import { war } from './war';

export const guild: readonly WorldFeature[] = [
  core,
  auction,
  boss,
  science,
  strongholds,
  dungeon,
  escort,
  guard,
  help,
  mining,
  programme,
  redPackets,
  war,
];

import type { WorldFeature } from '../WorldFeature';
import { battleControls } from './controls';
import { battleFlow } from './flow';
import { battlePvp } from './pvp';
import { battleRecords } from './records';
import { battleResults } from './results';
import { skillFeature } from './skills';
import { battleStage } from './stage';
import { battleTutorial } from './tutorial';

export const battle: readonly WorldFeature[] = [
  battleControls,
  battleFlow,
  battlePvp,
  battleRecords,
  battleResults,
  skillFeature,
  battleStage,
  battleTutorial,
];

import type { WorldFeature } from '../WorldFeature';
import { battleFlow } from './flow';
import { battleRecords } from './records';
import { skillFeature } from './skills';
import { battleStage } from './stage';
import { battleTutorial } from './tutorial';

export const battle: readonly WorldFeature[] = [battleFlow, battleRecords, skillFeature, battleStage, battleTutorial];

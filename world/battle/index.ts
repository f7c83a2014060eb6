import type { WorldFeature } from '../WorldFeature';
import { battleFlow } from './flow';
import { battleRecords } from './records';
import { skillFeature } from './skills';

export const battle: readonly WorldFeature[] = [battleFlow, battleRecords, skillFeature];

import type { WorldFeature } from '../../WorldFeature';
import { recordKeeping } from './server';

export const battleRecords: WorldFeature = { server: recordKeeping };

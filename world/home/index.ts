import type { WorldFeature } from '../WorldFeature';
import { frame } from './frame';

export const home: readonly WorldFeature[] = [frame];

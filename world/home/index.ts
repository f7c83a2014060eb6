import type { WorldFeature } from '../WorldFeature';
import { frame } from './frame';
import { guide } from './guide';

export const home: readonly WorldFeature[] = [frame, guide];

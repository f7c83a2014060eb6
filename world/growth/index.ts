import type { WorldFeature } from '../WorldFeature';
import { titleFeature } from './titles';

export const growth: readonly WorldFeature[] = [titleFeature];

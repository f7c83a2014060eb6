import type { WorldFeature } from '../WorldFeature';
import { money } from './money';
import { stores } from './stores';

export const items: readonly WorldFeature[] = [money, stores];

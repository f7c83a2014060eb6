import type { WorldFeature } from '../WorldFeature';
import { bag } from './bag';
import { money } from './money';
import { recycle } from './recycle';
import { shop } from './shop';
import { stores } from './stores';

export const items: readonly WorldFeature[] = [bag, money, stores, shop, recycle];

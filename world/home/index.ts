import type { WorldFeature } from '../WorldFeature';
import { entrances } from './entrances';
import { frame } from './frame';
import { guide } from './guide';
import { icons } from './icons';
import { preview } from './preview';
import { push } from './push';

export const home: readonly WorldFeature[] = [frame, guide, icons, preview, push, entrances];

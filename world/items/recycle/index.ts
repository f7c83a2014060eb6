import type { WorldFeature } from '../../WorldFeature';
import { art, words } from './art';
import { recycling as server } from './server';
import { labels } from './tables';
import { recycleTexts as texts } from './texts';

export const recycle: WorldFeature = { server, tables: { f_getHuishou: [labels] }, texts, art, words };

import type { WorldFeature } from '../../WorldFeature';
import { art, words } from './art';
import { recycling as server } from './server';
import { labels } from './tables';
import { recycleTexts as texts } from './texts';

/** Centred on the icon; the client places the effect relative to the icon's corner. */
const effects: WorldFeature['effects'] = { huishou_bz: { look: 'burst', once: true, centre: [246, 228] } };

export const recycle: WorldFeature = { server, tables: { f_getHuishou: [labels] }, texts, art, words, effects };

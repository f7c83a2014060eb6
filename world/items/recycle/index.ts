import type { WorldFeature } from '../../WorldFeature';
import { art, words } from './art';
import { recycling as server } from './server';
import { labels } from './tables';
import { recycleTexts as texts } from './texts';

/**
 * The client plays this effect 10 px to the right of the icon's centre and 28 px below it. `centre` moves the pictures
 * back by that distance from the default, [256, 256].
 */
const effects: WorldFeature['effects'] = { huishou_bz: { look: 'burst', once: true, centre: [246, 228] } };

export const recycle: WorldFeature = { server, tables: { f_getHuishou: [labels] }, texts, art, words, effects };

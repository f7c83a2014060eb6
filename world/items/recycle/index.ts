import type { WorldFeature } from '../../WorldFeature';
import { art, words } from './art';
import { recycling as server } from './server';
import { labels } from './tables';
import { recycleTexts as texts } from './texts';

/**
 * The client plays this effect 10 px too far to the right and 28 px too low. The default of `centre` is [256, 256]. The
 * lower values move the effect to the left and up, so that it is in the middle of the icon.
 */
const effects: WorldFeature['effects'] = { huishou_bz: { look: 'burst', once: true, centre: [246, 228] } };

export const recycle: WorldFeature = { server, tables: { f_getHuishou: [labels] }, texts, art, words, effects };

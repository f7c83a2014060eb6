import type { WorldFeature } from '../WorldFeature';
import { pelaskIV } from './privacy';
import { platforms } from './tables';
import { sdkIV } from './texts';

export const platform: WorldFeature = { tables: { f_getPlatform: [platforms] }, texts: { pelaskIV, sdkIV } };

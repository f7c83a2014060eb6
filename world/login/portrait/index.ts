import type { WorldFeature } from '../../WorldFeature';
import { portraits as server } from './server';
import { portraits } from './tables';

export const portrait: WorldFeature = {
  server,
  tables: { f_getIcon: portraits },
  texts: { heroIV: { 261: '正在使用中' } },
};

// Buildings (`Jianzu`) on the maps: their unlock rules, links and marks.

import { register } from '../../core/registry';
import { MapDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownTables {
    f_getMap: MapDicCVO;
  }
}

register({ tables: { f_getMap: MapDicCVO } });

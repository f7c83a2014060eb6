// Buildings (`Jianzu`) on the maps: their unlock rules, links and marks.

import { bring } from '../../core/registry';
import { MapDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownTables {
    f_getMap: MapDicCVO;
  }
}

bring({ tables: { f_getMap: MapDicCVO } });

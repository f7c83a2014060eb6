// The buildings (`Jianzu`) of the scenes: what opens them, where they lead, and their marks.

import { bring } from '../../core/registry';
import { MapDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownTables {
    f_getMap: MapDicCVO;
  }
}

bring({ tables: { f_getMap: MapDicCVO } });

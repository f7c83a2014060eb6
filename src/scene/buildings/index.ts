// Buildings on the maps (`SceneJianzu…`). A tap on a building opens a function of the game.

import { register } from '../../core/registry';
import { MapDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownTables {
    f_getMap: MapDicCVO;
  }
}

register({ tables: { f_getMap: MapDicCVO } });

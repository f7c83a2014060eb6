// Buildings on the maps (`SceneJianzu…`). A tap on a building opens a function of the game.

import { type Instances, register } from '../../core/registry';
import { MapDicCVO } from './tables';

const classes = {
  tables: { f_getMap: MapDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register(classes);

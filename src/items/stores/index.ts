// The items, heroes and equipment that the player owns, as reported by the server. All screens query `ItemsModel`.
// The player can combine several fragments into a hero or another item.

import { type Instances, register } from '../../core/registry';
import { ItemsControl } from './ItemsControl';
import { ItemsModel } from './ItemsModel';
import * as messages from './messages';
import { HechengDicCVO, ItemsDicCVO } from './tables';
import { words } from './words';

const classes = {
  controls: { $_items: ItemsControl },
  models: { f_getItems: ItemsModel },
  tables: { f_getItem: ItemsDicCVO, f_getHecheng: HechengDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownWords extends Readonly<typeof words> {}
}

register({ ...classes, messages, words });

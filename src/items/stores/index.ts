// The items, heroes and equipment that the player owns, as reported by the server. All screens query `ItemsModel`.
// The player can combine several fragments into a hero or another item.

import { register } from '../../core/registry';
import { ItemsControl } from './ItemsControl';
import { ItemsModel } from './ItemsModel';
import * as messages from './messages';
import { HechengDicCVO, ItemsDicCVO } from './tables';
import { words } from './words';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_items: ItemsControl;
  }
  interface KnownModels {
    f_getItems: ItemsModel;
  }
  interface KnownTables {
    f_getItem: ItemsDicCVO;
    f_getHecheng: HechengDicCVO;
  }
  interface KnownWords extends Readonly<typeof words> {}
}

register({
  controls: { $_items: ItemsControl },
  models: { f_getItems: ItemsModel },
  tables: { f_getItem: ItemsDicCVO, f_getHecheng: HechengDicCVO },
  messages,
  words,
});

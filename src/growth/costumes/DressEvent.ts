import { events } from '../../framework/events';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/** Events of the costume model. `$_DRESS` is raised after every change of the costumes and of the charm level. */
export const DressEvent = events<{
  $_DRESS_UPGRADE: [costume: number | undefined];
  $_ITEM_ADD: [costumes: readonly ItemsModelInfo[]];
}>()('$_DRESS', '$_DRESS_UPGRADE', '$_ENTER_VIEW', '$_ITEM_ADD');

import { events } from '../../framework/events';

/** Events of the costume model. `$_DRESS` is raised after every change of the costumes and of the charm level. */
export const DressEvent = events('$_DRESS', '$_DRESS_UPGRADE', '$_ENTER_VIEW', '$_ITEM_ADD');

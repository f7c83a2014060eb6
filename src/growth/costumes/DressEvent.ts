import { events } from '../../framework/events';

/** Events of the costume model. */
export const DressEvent = events('$_DRESS', '$_DRESS_UPGRADE', '$_ENTER_VIEW', '$_ITEM_ADD', '$_UNLOCKED');

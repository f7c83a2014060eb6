import { events } from '../../framework/events';

/** Events of the title model. */
export const TitleEvent = events('$_TITLE_UPDATE', '$_TITLE_LIST_UPDATE', '$_SELECT_TITLE');

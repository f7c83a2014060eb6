import { events } from '../../framework/events';

/** Raised on its model. */
export const TitleEvent = events('$_TITLE_UPDATE', '$_TITLE_LIST_UPDATE', '$_SELECT_TITLE');

import { events } from '../../framework/events';

/** Raised on its model. */
export const TitleEvent = events('$_TITLE_UPDATE');

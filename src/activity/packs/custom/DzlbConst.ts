import { events } from '../../../framework/events';

/** Raised on the model when choices or purchase counts have changed: for money packs, and for diamond packs. */
export const DzlbEvent = events('$_DZLB_INFO', '$_DZLB_INFO1');

import { events } from '../../../framework/events';

/** Raised on the model when the chosen rewards or the purchase counts have changed. */
export const DzlbEvent = events(
  /** For money packs and free packs. */
  '$_DZLB_INFO',
  /** For diamond packs. */
  '$_DZLB_INFO1',
);

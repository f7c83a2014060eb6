import { events } from '../../../framework/events';

/** Raised on the model when the chosen rewards or the purchase counts have changed. */
export const DzlbEvent = events(
  /** For packs that cost real money, and free packs. */
  '$_DZLB_INFO',
  /** For packs that cost diamonds. */
  '$_DZLB_INFO1',
);

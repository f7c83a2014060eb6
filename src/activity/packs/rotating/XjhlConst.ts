import { events } from '../../../framework/events';

/** Other packs are sold, or one has been bought. */
export const Xjhlevent = events('$_ISRECHARGE');

import { events } from '../../../framework/events';

/** Raised on the model when other packs go on sale or a pack has been bought. */
export const Xjhlevent = events('$_ISRECHARGE');

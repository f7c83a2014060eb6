import { events } from '../../../framework/events';

/** Raised on the recruitment model. */
export const ZhaomuEvent = events(
  '$_UPDATE_INFO',
  '$_UPDATE_SCORE',
  /** The player has claimed a score box. */
  '$_UPDATE_BOX_GAIN',
  /** The player has selected a camp. The argument is [camp]. */
  '$_SELECT_CAMP',
  /** The player has selected the hero to be swapped. */
  '$_DX_SELECTED',
  /** A swap has been offered, accepted or declined. */
  '$_DX_CHANGE',
  '$_CLOSE_RESULT_VIEW',
  /** The player has tapped away a large card. */
  '$_CLOSE_BIG_CARD',
);

/** Payment for a draw of one or ten heroes. */
export const DrawType = {
  FREE: 0,
  ONE_ITEM: 1,
  ONE_MONEY: 2,
  TEN_ITEM: 3,
  TEN_MONEY: 4,
  TEN_VOUCHER: 5,
  TEN_FREE: 6,
} as const;

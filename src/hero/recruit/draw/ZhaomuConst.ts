import { events } from '../../../framework/events';

/** Raised on the recruitment model. */
export const ZhaomuEvent = events(
  '$_UPDATE_INFO',
  '$_UPDATE_SCORE',
  /** A score box was claimed. */
  '$_UPDATE_BOX_GAIN',
  /** The player has chosen a camp: [camp]. */
  '$_SELECT_CAMP',
  /** The hero to be swapped has been picked. */
  '$_DX_SELECTED',
  /** A swap was offered or settled. */
  '$_DX_CHANGE',
  '$_CLOSE_RESULT_VIEW',
  /** The player has seen enough of a big card. */
  '$_CLOSE_BIG_CARD',
);

/** What pays for a draw, one hero or ten. */
export const DrawType = {
  FREE: 0,
  ONE_ITEM: 1,
  ONE_MONEY: 2,
  TEN_ITEM: 3,
  TEN_MONEY: 4,
  TEN_VOUCHER: 5,
  TEN_FREE: 6,
} as const;

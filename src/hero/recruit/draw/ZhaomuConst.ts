import { events } from '../../../framework/events';

/** Events of `ZhaomuModel`. */
export const ZhaomuEvent = events<{
  $_SELECT_CAMP: [[camp: number]];
}>()(
  '$_UPDATE_INFO',
  '$_UPDATE_SCORE',
  /** The player has claimed a score box: a reward for reaching a score with his draws. */
  '$_UPDATE_BOX_GAIN',
  /** The player has selected a camp. */
  '$_SELECT_CAMP',
  /** The player has selected a hero whom he wants to swap for another one: see `hero/recruit/target`. */
  '$_DX_SELECTED',
  /** The server has offered a hero for this swap, or the player has accepted or declined the offer. */
  '$_DX_CHANGE',
  '$_CLOSE_RESULT_VIEW',
  /** The drawn heroes are shown one after the other, and the player has tapped a large card to see the next one. */
  '$_CLOSE_BIG_CARD',
);

/** How a draw of one or ten heroes is paid. */
export const DrawType = {
  FREE: 0,
  ONE_ITEM: 1,
  ONE_MONEY: 2,
  TEN_ITEM: 3,
  TEN_MONEY: 4,
  TEN_VOUCHER: 5,
  TEN_FREE: 6,
} as const;

import { events } from '../../../framework/events';

/** Payment methods of a draw. */
export const WheelCost = { MONEY: 0, ITEMS: 1, FREE: 2 } as const;
export const WheelDraw = { ONE: 0, TEN: 1 } as const;

/** Events of `LuckyTableModel` (the lucky wheel) and `PayTableModel` (the recharge wheel). */
export const LuckyTableEvent = events(
  // Lucky wheel
  '$_ONE_TURN',
  '$_TEN_TURNS',
  '$_GET_MSG',
  /** Scores, draw counts or claimed boxes have changed. */
  '$_RENEW_TEXY_OR_ICON',
  // Recharge wheel
  '$_PAY_TABLE_TURN',
  '$_PAY_INFO',
  '$_PAY_MSG_INFO',
  '$_PAY_TASK_INFO',
);

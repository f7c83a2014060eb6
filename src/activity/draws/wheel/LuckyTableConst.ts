import { events } from '../../../framework/events';

/** How a draw is paid. */
export const WheelCost = { MONEY: 0, ITEMS: 1, FREE: 2 } as const;
export const WheelDraw = { ONE: 0, TEN: 1 } as const;

/** Of both wheels, each raised on its own model. */
export const LuckyTableEvent = events(
  // The lucky wheel
  '$_ONE_TURN',
  '$_TEN_TURNS',
  '$_GET_MSG',
  /** Scores, counts and claimed boxes. */
  '$_RENEW_TEXY_OR_ICON',
  // The recharge wheel
  '$_PAY_TABLE_TURN',
  '$_PAY_INFO',
  '$_PAY_MSG_INFO',
  '$_PAY_TASK_INFO',
);

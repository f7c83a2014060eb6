import { events } from '../../framework/events';

/**
 * `DailySecKillModel` raises the events `$_SECKILL_…`. The daily offers panel raises `$_CHANGE_ICON` on
 * `DailyChargeModel`.
 */
export const DailyChargeEvent = events('$_SECKILL_INFO', '$_SECKILL_BUY', '$_TIME_OVER', '$_CHANGE_ICON');

/**
 * Kinds of conditions that a deal can have: VIP level, number of days with a login, number of days with a recharge,
 * diamonds recharged today.
 */
export const DailySecKillCond = {
  $_VIP: 'vip',
  $_SIGNDAY: 'signday',
  $_CHARGEDAY: 'chargeday',
  $_CHARGE: 'charge',
} as const;

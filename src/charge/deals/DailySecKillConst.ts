import { events } from '../../framework/events';

/** Events of `DailySecKillModel`, except `$_CHANGE_ICON`, which the daily offers panel raises on `DailyChargeModel`. */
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

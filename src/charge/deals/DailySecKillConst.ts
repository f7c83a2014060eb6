import { events } from '../../framework/events';

/** Raised on the flash deals model. `$_CHANGE_ICON` is raised on the model of the daily recharge gifts. */
export const DailyChargeEvent = events('$_SECKILL_INFO', '$_SECKILL_BUY', '$_TIME_OVER', '$_CHANGE_ICON');

/** Conditions of a deal: VIP level, number of login days, number of recharge days, diamonds recharged today. */
export const DailySecKillCond = {
  $_VIP: 'vip',
  $_SIGNDAY: 'signday',
  $_CHARGEDAY: 'chargeday',
  $_CHARGE: 'charge',
} as const;

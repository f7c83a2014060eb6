import { events } from '../../framework/events';

/** Raised on the model of the flash deals; `$_CHANGE_ICON` on that of the gifts for daily recharging. */
export const DailyChargeEvent = events('$_SECKILL_INFO', '$_SECKILL_BUY', '$_TIME_OVER', '$_CHANGE_ICON');

/** What a deal asks for: a VIP level, days of signing in or of recharging, diamonds recharged today. */
export const DailySecKillCond = {
  $_VIP: 'vip',
  $_SIGNDAY: 'signday',
  $_CHARGEDAY: 'chargeday',
  $_CHARGE: 'charge',
} as const;

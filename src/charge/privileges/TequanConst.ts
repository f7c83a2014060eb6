import { events } from '../../framework/events';

/** The privilege cards, by the ids of their rows. */
export const TequanConst = {
  /** More quick fights. */
  $_TYPE_CHENGZHANG: 1,
  /** More entries into the daily dungeons. */
  $_TYPE_DAILY_DUN: 2,
  /** Something for recruiting each day. */
  $_TYPE_ZHAOHUAN: 3,
  /** Shorter bounties that bring more. */
  $_TYPE_XUANSHANG: 4,
  /** More idle income. */
  $_TYPE_HOOK_SPEED: 5,
} as const;

/** Raised on the model. */
export const TequanEvent = events('$_INFO_UPDATE');

import { events } from '../../framework/events';

/** Ids of the privilege cards, with the bonus of each card. */
export const TequanConst = {
  /** More quick fights. */
  $_TYPE_CHENGZHANG: 1,
  /** More sweeps of the daily dungeons. */
  $_TYPE_DAILY_DUN: 2,
  /** Daily recruiting items. */
  $_TYPE_ZHAOHUAN: 3,
  /** Faster bounties with higher rewards. */
  $_TYPE_XUANSHANG: 4,
  /** More idle income. */
  $_TYPE_HOOK_SPEED: 5,
} as const;

/** Events that the model raises. */
export const TequanEvent = events('$_INFO_UPDATE');

import { events } from '../../framework/events';

export const ChaozhishouchongEvent = events('$_UPDATE');

/** State of a tier of the offer. */
export const TierState = { NOT_BOUGHT: 1, READY: 2, WAITING: 3, DONE: 4 } as const;

export interface CZSCAwardInfo {
  /** The tier, identified by its price. */
  $_money: number;
  /** One of `TierState`. */
  $_state: number;
  /** The next day to claim; 0 if all days have been claimed. */
  $_nextAwardDay: number;
  /** Seconds until that day. */
  $_nextLeftTime: number;
}

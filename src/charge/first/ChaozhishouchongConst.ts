import { events } from '../../framework/events';

export const ChaozhishouchongEvent = events('$_UPDATE');

/** How far the player is with a tier of the offer. */
export const TierState = { NOT_BOUGHT: 1, READY: 2, WAITING: 3, DONE: 4 } as const;

export interface CZSCAwardInfo {
  /** The tier, by what it takes. */
  $_money: number;
  /** One of `TierState`. */
  $_state: number;
  /** The day to claim or to wait for, 0 when all are claimed. */
  $_nextAwardDay: number;
  /** Seconds until that day. */
  $_nextLeftTime: number;
}

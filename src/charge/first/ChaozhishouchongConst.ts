import { events } from '../../framework/events';

export const ChaozhishouchongEvent = events('$_UPDATE');

/**
 * State of a tier. A tier is an amount of money. Players who have recharged that amount get three rewards, one each for
 * server days 1, 2 and 3. Each reward can be claimed on its day or later.
 */
export const TierState = {
  /** The player has not recharged enough. */
  NOT_REACHED: 1,
  /** A reward can be claimed. */
  READY: 2,
  /** The next reward can be claimed on a later day. */
  WAITING: 3,
  /** All rewards have been claimed. */
  DONE: 4,
} as const;

/** Progress of the player in a tier. */
export interface CZSCAwardInfo {
  /** The tier, identified by the required recharge (`$_money` of its rows). */
  $_money: number;
  /** One of `TierState`. */
  $_state: number;
  /** The next day to claim; 0 if all days have been claimed. */
  $_nextAwardDay: number;
  /** Seconds until that day. */
  $_nextLeftTime: number;
}

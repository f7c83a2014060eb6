import { events } from '../../framework/events';
import type { XilianInfo } from './records';

/** Events of the rune model. */
export const ShenwenEvent = events<{
  $_HERO_SELECT: [position: number];
  $_SHENGPIN: [item: number];
  $_UPDATE_SINGLE_INFO: [item?: number];
  $_XILIAN_AUTO: [slot: XilianInfo];
  $_XILIAN_RESULT: [slot: XilianInfo];
}>()(
  /** Argument: the item of the rune that has changed. If there is no argument, any rune may have changed. */
  '$_UPDATE_SINGLE_INFO',
  '$_HERO_SELECT',
  /** The player has looked at a rune's slots for random attributes, so its red dot for re-rolling disappears. */
  '$_OPEN_XILIAN',
  /** A rune has reached the next grade. */
  '$_SHENGPIN',
  /** The player has rolled an attribute for a slot. */
  '$_XILIAN_RESULT',
  /** Automatic re-rolling has rolled an attribute for a slot. */
  '$_XILIAN_AUTO',
  /** The player has selected an item that raises a rune to a certain grade immediately. */
  '$_UPDATE_ZHISHENG_ID',
);

/**
 * Values of `$_type` in a re-roll request. `ACCEPT` replaces the current attribute with the last roll. `SPECIAL` and
 * `RARE` use better materials than `PLAIN`.
 */
export const RollType = { PLAIN: 0, ACCEPT: 1, SPECIAL: 5, RARE: 6 } as const;
/** Values of `$_type` in a strengthening request: one level or five. */
export const Strengthening = { ONE: 1, FIVE: 2 } as const;
/** The next upgrade of a rune: another rank, or the next grade. */
export const NextUpgrade = { RANK: 1, GRADE: 2 } as const;
export const RANKS_PER_GRADE = 5;

import { events } from '../../framework/events';

/** Events of the rune model. */
export const ShenwenEvent = events(
  /** Argument: the item of the rune that has changed. If there is no argument, any rune may have changed. */
  '$_UPDATE_SINGLE_INFO',
  /** Argument: the battle position that the rune screen has selected. */
  '$_HERO_SELECT',
  /** The player has looked at a rune's slots for random attributes, so its red dot for re-rolling disappears. */
  '$_OPEN_XILIAN',
  /** A rune has reached the next grade. Argument: its new item. */
  '$_SHENGPIN',
  /** The player has rolled an attribute for a slot. Argument: the slot. */
  '$_XILIAN_RESULT',
  /** Automatic re-rolling has rolled an attribute for a slot. Argument: the slot. */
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

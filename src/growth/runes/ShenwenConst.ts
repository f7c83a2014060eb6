import { events } from '../../framework/events';

/** Events of the rune model. */
export const ShenwenEvent = events(
  /** Argument: the item of the rune that has changed. Without an argument if a re-rolled attribute may have changed. */
  '$_UPDATE_SINGLE_INFO',
  /** Argument: the battle position that the rune screen has selected. */
  '$_HERO_SELECT',
  /** The player has seen that a rune can be re-rolled. */
  '$_OPEN_XILIAN',
  /** Argument: the item that a rune has been upgraded to. */
  '$_SHENGPIN',
  /** Argument of both: the attribute slot. */
  '$_XILIAN_RESULT',
  '$_XILIAN_AUTO',
  '$_UPDATE_ZHISHENG_ID',
);

/** Ways to re-roll an attribute. `ACCEPT` takes the last roll. */
export const Way = { PLAIN: 0, ACCEPT: 1, SPECIAL: 5, RARE: 6 } as const;
/** Number of levels per request. */
export const Strengthening = { ONE: 1, FIVE: 2 } as const;
/** Results of `f_getShengjieState`. */
export const Step = { LEVEL: 1, QUALITY: 2 } as const;
/** Number of ranks in a grade. */
export const STEPS = 5;

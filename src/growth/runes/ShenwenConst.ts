import { events } from '../../framework/events';

/** Raised on its model. */
export const ShenwenEvent = events(
  /** With the item, when a line has come; without one when a re-rolled attribute may have changed. */
  '$_UPDATE_SINGLE_INFO',
  /** With the battle position that the rune screen shows from now on. */
  '$_HERO_SELECT',
  /** The player has seen that a rune can be re-rolled. */
  '$_OPEN_XILIAN',
  /** With the item that a rune has become. */
  '$_SHENGPIN',
  /** Both with the hole. */
  '$_XILIAN_RESULT',
  '$_XILIAN_AUTO',
  '$_UPDATE_ZHISHENG_ID',
);

/** How a hole is re-rolled, or its roll accepted. */
export const Way = { PLAIN: 0, ACCEPT: 1, SPECIAL: 5, RARE: 6 } as const;
/** How far one request strengthens. */
export const Strengthening = { ONE: 1, FIVE: 2 } as const;
/** Of `f_getShengjieState`. */
export const Step = { LEVEL: 1, QUALITY: 2 } as const;
/** So many levels belong to a grade. */
export const STEPS = 5;

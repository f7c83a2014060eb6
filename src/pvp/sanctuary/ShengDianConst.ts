import { events } from '../../framework/events';

/** Raised on the model. */
export const ShengDianEvent = events(
  ...(['$_SHENGDIAN_PANEL', '$_SHENGDIAN_BATTLE_P', '$_SHENGDIAN_FIGHT_REC', '$_SHENGDIAN_CD'] as const),
  ...(['$_SHENGDIAN_ENTER_SCENE', '$_SHENGDIAN_LOST_TITLE', '$_SHENGDIAN_FIGHT_RES'] as const),
);

/** The constants of the sanctuaries. */
export const ShengDianLabel = {
  /** The most steps by which a boss grows. */
  MOST_STEPS: 1,
  /** How much HP and attack each step adds, per 10000. */
  GROWTH: 2,
} as const;

/** By so many steps the player can let the boss grow. */
export const STEPS = [1, 5, 10] as const;
/** Whoever may fight for this one is told so. */
export const EASIEST = 6;

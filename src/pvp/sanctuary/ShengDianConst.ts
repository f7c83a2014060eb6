import { events } from '../../framework/events';

/** Events of `ShengDianModel`. */
export const ShengDianEvent = events(
  ...(['$_SHENGDIAN_PANEL', '$_SHENGDIAN_BATTLE_P', '$_SHENGDIAN_FIGHT_REC', '$_SHENGDIAN_CD'] as const),
  ...(['$_SHENGDIAN_ENTER_SCENE', '$_SHENGDIAN_LOST_TITLE', '$_SHENGDIAN_FIGHT_RES'] as const),
);

/** Ids of the sanctuaries' settings in the table. */
export const ShengDianLabel = {
  /** Maximum level of a boss. Each victory and the player's choice add levels. */
  MAX_STEPS: 1,
  /** HP and attack that each level adds, per 10,000. */
  GROWTH: 2,
} as const;

/** Numbers of levels that the player can add to the boss before a fight. */
export const STEPS = [1, 5, 10] as const;
/** Id of the easiest sanctuary. A hint appears if the player can fight for it. */
export const EASIEST = 6;

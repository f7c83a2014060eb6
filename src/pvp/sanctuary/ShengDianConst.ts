import { events } from '../../framework/events';
import type { BossPanelInfo } from './records';

/** Events of `ShengDianModel`. */
export const ShengDianEvent = events<{
  $_SHENGDIAN_BATTLE_P: [values: BossPanelInfo];
}>()(
  '$_SHENGDIAN_PANEL',
  '$_SHENGDIAN_BATTLE_P',
  '$_SHENGDIAN_FIGHT_REC',
  '$_SHENGDIAN_CD',
  '$_SHENGDIAN_ENTER_SCENE',
  '$_SHENGDIAN_LOST_TITLE',
  '$_SHENGDIAN_FIGHT_RES',
);

/** Ids of the sanctuaries' settings in the table. */
export const ShengDianLabel = {
  /**
   * Maximum number of steps by which a boss can become stronger. Before a fight, the player selects how many steps to
   * add. If he wins, the boss keeps these steps, but becomes one step weaker each hour.
   */
  MAX_STEPS: 1,
  /** Increase of HP and attack with each step, per 10,000. */
  GROWTH: 2,
} as const;

/** Numbers of steps from which the player selects before a fight. */
export const STEPS = [1, 5, 10] as const;
/** Id of the easiest sanctuary. */
export const EASIEST = 6;

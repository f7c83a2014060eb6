import { events } from '../../framework/events';

/** Events of a battle. `models.f_getBattle()` raises the events of the battle on the screen. */
export const BattleEvent = events<{
  $_BATTLE_CP_PLAYER_TIPS: [values: readonly number[]];
  $_BATTLE_DECIDED: [isWin: boolean];
  $_CHANGE_STATE: [state: number];
}>()(
  '$_BATTLE_ON_HOOK',
  '$_BATTLE_TIME',
  '$_BATTLE_HOOK_REWARD',
  '$_BATTLE_STATISTICS',
  '$_START_BATTLE',
  '$_SPEED_CHANGE',
  '$_SPEED_HODE',
  '$_BATTLE_WIN',
  '$_BATTLE_FAIL',
  '$_BATTLE_QUICK_TIMES',
  /** Raised on `models.$_roleDispatcher`. */
  '$_BATTLE_CHECKPOINT_UPDATE',
  '$_BATTLE_CP_STAGE_AWARD',
  '$_BATTLE_CP_INFO',
  '$_BATTLE_CP_PLAYER_TIPS',
  '$_BATTLE_AFTER_GAME_OVER',
  '$_BATTLE_CHECKPOINT_CHECK_PAGE',
  /** A unit has been added or has died, so other heroes may now be partners for combination skills. */
  '$_BATTLE_UPDATE_COMBINATION',
  '$_BATTLE_DAMAGE_CLOSE',
  /** Argument: id of the unit that has died. Its buffs and passive skills still exist. */
  '$_CARD_DEAD',
  /** Argument: the unit. */
  '$_UPDATE_ALIVE',
  /** Argument: the unit. */
  '$_UPDATE_BLOOD',
  /** Argument: the unit. */
  '$_UPDATE_ANGER',
  /** Argument: the unit. */
  '$_USE_ANGER_SKILL',
  '$_CHANGE_STATE',
  '$_CHANGE_AUTO',
  /** Raised on `models.f_getAimTask()`. */
  '$_GAME_OVER_WIN_DISPOSE',
  '$_SELF_CARD_CHANGE',
  /** Argument: a list with the buff, its holder and its source. */
  '$_BUFF_DISPOSE',
  /** The battle is decided. */
  '$_BATTLE_DECIDED',
);

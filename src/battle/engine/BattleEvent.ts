import { events } from '../../framework/events';

/** What a battle tells, raised on its sender: the battle model for the battle on the screen. */
export const BattleEvent = events(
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
  /** On the role dispatcher. */
  '$_BATTLE_CHECKPOINT_UPDATE',
  '$_BATTLE_CP_STAGE_AWARD',
  '$_BATTLE_CP_INFO',
  '$_BATTLE_CP_PLAYER_TIPS',
  '$_BATTLE_AFTER_GAME_OVER',
  '$_BATTLE_CHECKPOINT_CHECK_PAGE',
  /** Who fights has changed: the partners of combination skills are looked for again. */
  '$_BATTLE_UPDATE_COMBINATION',
  '$_BATTLE_DAMAGE_CLOSE',
  /** With the id of the unit that has died, while its buffs and passive skills are still there. */
  '$_CARD_DEAD',
  /** These four with the unit. */
  '$_UPDATE_ALIVE',
  '$_UPDATE_BLOOD',
  '$_UPDATE_ANGER',
  '$_USE_ANGER_SKILL',
  '$_CHANGE_STATE',
  '$_CHANGE_AUTO',
  /** On the goal-task model. */
  '$_GAME_OVER_WIN_DISPOSE',
  '$_SELF_CARD_CHANGE',
  /** With a list: the buff, its holder, its giver. */
  '$_BUFF_DISPOSE',
  /** The last blow has fallen. With whether the own side has won. */
  '$_BATTLE_DECIDED',
);

/** What a battle tells, raised on its sender: the battle model for the battle on the screen. */
export const BattleEvent = {
  $_BATTLE_ON_HOOK: 'A',
  $_BATTLE_TIME: 'B',
  $_BATTLE_HOOK_REWARD: 'C',
  $_BATTLE_STATISTICS: 'D',
  $_START_BATTLE: 'E',
  $_SPEED_CHANGE: 'F',
  $_SPEED_HODE: 'G',
  $_BATTLE_WIN: 'H',
  $_BATTLE_FAIL: 'I',
  $_BATTLE_QUICK_TIMES: 'J',
  /** On the role dispatcher. */
  $_BATTLE_CHECKPOINT_UPDATE: 'K',
  $_BATTLE_CP_STAGE_AWARD: 'L',
  $_BATTLE_CP_INFO: 'M',
  $_BATTLE_CP_PLAYER_TIPS: 'N',
  $_BATTLE_AFTER_GAME_OVER: 'O',
  $_BATTLE_CHECKPOINT_CHECK_PAGE: 'P',
  /** Who fights has changed: the partners of combination skills are looked for again. */
  $_BATTLE_UPDATE_COMBINATION: 'Q',
  $_BATTLE_DAMAGE_CLOSE: 'R',
  /** With the id of the unit that has died, while its buffs and passive skills are still there. */
  $_CARD_DEAD: 'S',
  /** These four with the unit. */
  $_UPDATE_ALIVE: 'T',
  $_UPDATE_BLOOD: 'U',
  $_UPDATE_ANGER: 'V',
  $_USE_ANGER_SKILL: 'W',
  $_CHANGE_STATE: 'X',
  $_CHANGE_AUTO: 'Y',
  /** On the goal-task model. */
  $_GAME_OVER_WIN_DISPOSE: 'Z',
  $_SELF_CARD_CHANGE: 'a',
  /** With a list: the buff, its holder, its giver. */
  $_BUFF_DISPOSE: 'b',
} as const;

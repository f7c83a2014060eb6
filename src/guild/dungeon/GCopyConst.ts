import { events } from '../../framework/events';

export const GCopyConst = {
  // Values for the parameter `kind` of `GuildCopyModel.f_showTip`
  /** Shows the damage that a `$_CHALLENGE_QUICK_FIGHT` has dealt. */
  $_TIP_BATTLE_END: 1,
  $_TIP_BATTLE_ENTER: 2,
  $_TIP_BATTLE_QUICK: 3,
  $_TIP_BUY_BUFF: 4,
  $_TIP_BUY_BATTLE_COUNT: 5,
  $_TIP_GET_REWARD: 6,
  $_TIP_SHOW_HELP: 7,

  /** Attack with a battle. */
  $_CHALLENGE_FIGHT: 1,
  /** Attack without a battle. It deals the damage of an earlier battle. */
  $_CHALLENGE_QUICK_FIGHT: 2,

  // States of a level: its boss has been defeated, can be attacked, or is locked until the previous boss is defeated
  $_MONSTER_STATE_DIE: 1,
  $_MONSTER_STATE_FIGHTING: 2,
  $_MONSTER_STATE_LOCK: 3,

  /** Link of the dungeon's entries at the bottom of the home screen. */
  $_GUILD_COPY_LINK_ID: 5500,
  /** Kind of the entry that shows the HP of the boss. */
  $_HOME_SHOW_MONSTER_HP: 1,
  /** Kind of the entry that shows a reward to claim. */
  $_HOME_SHOW_PASSREWARD: 2,

  /** The selected level is wider than the others by this number of pixels. */
  $_WIDTH_SPACING: 54,
  /** The selected level is higher than the others by this number of pixels. */
  $_HEIGHT_SAPCING: 34,
  $_SCROLLER_TO_LEFT: 1,
  $_SCROLLER_TO_RIGHT: 2,

  /** Open `ViewId.DI_LAO_SURE` with this value to let the player confirm his line-up for the guild dungeon. */
  $_SURE_TEAM_TIP: 2,
} as const;

/**
 * Events of `GuildCopyModel`. Two names are misleading: `$_MY_INFO_CHANGE` is raised when the levels of the dungeon
 * change, `$_MONSTER_INFO_UPDATE` when the player's attacks or claimed rewards change.
 */
export const GuildCopyEvent = events(
  '$_MY_INFO_CHANGE',
  '$_MONSTER_INFO_UPDATE',
  '$_SELECT_MONSTER',
  '$_BUY_BUFF_ANIM',
  '$_FLUSH_HOME_DOWN_SHOW',
);

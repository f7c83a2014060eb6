import { events } from '../../framework/events';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

export const RewardTaskConst = {
  /** Board with tasks for the player's own heroes. */
  $_REWARD_TASK_PERSON: 1,
  /** Board with team tasks, which also need a hero that another player lends. */
  $_REWARD_TASK_TEAM: 2,
} as const;
export const BOARDS = [RewardTaskConst.$_REWARD_TASK_PERSON, RewardTaskConst.$_REWARD_TASK_TEAM] as const;

/** Maximum number of tasks that the player can start each day, by board. */
export const MAX_STARTED: Readonly<Record<number, number>> = { 1: 30, 2: 3 };
/** Maximum number of heroes that the player can lend to others. */
export const HELP_PLACES = 6;

/** Types of `RewardTaskHelpCMD`. */
export const Help = { LEND: 1, TAKE_BACK: 2 } as const;

/** Events of the model. */
export const RewardTaskEvent = events<{
  $_REWARD_TASK_SELECT: [[hero: ItemsModelInfo, place: number]];
}>()(
  /** The server has sent all tasks of a board, or the player has claimed the reward of a task. */
  '$_REWARD_TASL_ALL_LIST',
  /** The state of a task has changed. */
  '$_REWARD_TASK_INFO_UPDATE',
  '$_REWARD_TASK_LEVEL_UPDATE',
  /** The heroes that the player lends have changed. */
  '$_REWARD_TASK_HELP_UPDATE',
  /** The list of heroes that other players lend has arrived. */
  '$_REWARD_TASK_HELPLIST_UPDATE',
  /** Heroes have left for a task or have returned. */
  '$_REWARD_TASK_WORKING',
  /** The player has chosen another player's hero for a team task. */
  '$_REWARD_TASK_SELECT',
  /** The number of free refreshes has changed. */
  '$_REWARD_FREE_UPDATE',
  /** The red dot may have changed. */
  '$_REWARD_REFLASH_RED',
  /** The selection of the player's own heroes for a task has changed. */
  '$_CHOICE',
);

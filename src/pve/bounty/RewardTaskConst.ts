import { events } from '../../framework/events';

export const RewardTaskConst = {
  // The two boards: tasks for the player's own heroes, and team tasks that also need a hero lent by another player
  $_REWARD_TASK_PERSON: 1,
  $_REWARD_TASK_TEAM: 2,
} as const;
export const BOARDS = [RewardTaskConst.$_REWARD_TASK_PERSON, RewardTaskConst.$_REWARD_TASK_TEAM] as const;

/** Number of tasks that can be started each day, by board. */
export const MAX_STARTED: Readonly<Record<number, number>> = { 1: 30, 2: 3 };
/** Number of heroes that a player can lend. */
export const HELP_PLACES = 6;

/** Types of a request about lending. */
export const Help = { LEND: 1, TAKE_BACK: 2 } as const;

/** Raised on the model. */
export const RewardTaskEvent = events(
  '$_REWARD_TASL_ALL_LIST',
  '$_REWARD_TASK_INFO_UPDATE',
  '$_REWARD_TASK_LEVEL_UPDATE',
  '$_REWARD_TASK_HELP_UPDATE',
  '$_REWARD_TASK_HELPLIST_UPDATE',
  '$_REWARD_TASK_WORKING',
  '$_REWARD_TASK_SELECT',
  '$_REWARD_FREE_UPDATE',
  '$_REWARD_REFLASH_RED',
  // The selection of heroes for a task has changed
  '$_CHOICE',
);

import { events } from '../../framework/events';

export const RewardTaskConst = {
  // The boards: the player's own heroes do what the first offers, and for the second somebody lends him one
  $_REWARD_TASK_PERSON: 1,
  $_REWARD_TASK_TEAM: 2,
} as const;
export const BOARDS = [RewardTaskConst.$_REWARD_TASK_PERSON, RewardTaskConst.$_REWARD_TASK_TEAM] as const;

/** How many tasks of a board can be begun in a day. */
export const MOST_STARTED: Readonly<Record<number, number>> = { 1: 30, 2: 3 };
/** How many heroes a player can lend. */
export const HELP_PLACES = 6;

/** Kinds of a lending request. */
export const Help = { LEND: 1, TAKE_BACK: 2 } as const;

/** Raised on its model. */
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
  // Who is chosen for a task
  '$_CHOICE',
);

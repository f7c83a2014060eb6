export const BraveConst = {
  // Whether the player can claim the rewards of a level
  $_REWARD_STATE_NOT_GET: 1,
  $_REWARD_STATE_CAN_GET: 2,
  /** All remaining rewards of the level need the paid track, which the player has not bought. */
  $_REWARD_STATE_CONTINUE_GET: 3,
  $_REWARD_STATE_END_GET: 4,

  $_TASK_STATE_NOT_GET: 1,
  $_TASK_STATE_CAN_GET: 2,
  $_TASK_STATE_END_GET: 3,

  $_TASK_TYPE_DAY: 1,
  $_TASK_TYPE_WEEK: 2,
  $_TASK_TYPE_MONTH: 3,

  $_TAB_REWARD: 1,
  $_TAB_TASK_DAY: 2,
  $_TAB_TASK_WEEK: 3,
  $_TAB_TASK_MONTH: 4,

  $_END_TIME_DAY: 1,
  $_END_TIME_WEEK: 2,
  /** The end of the month, which is also the end of the season. */
  $_END_TIME_MONTH: 3,

  /** Values of `$_descId` for tasks that require a progress of 1, although their text contains another number. */
  $_TASK_PROGRESS_ONE: [1014] as readonly number[],
} as const;

/** Size of a row in the lists of levels and tasks. */
export const ROW_SIZE = { width: 640, height: 143 } as const;

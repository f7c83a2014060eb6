export const BraveConst = {
  // Reward states of a level
  $_REWARD_STATE_NOT_GET: 1,
  $_REWARD_STATE_CAN_GET: 2,
  /** The free reward has been claimed; the others need the paid track. */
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
  /** A season lasts one month. */
  $_END_TIME_MONTH: 3,

  /** Text ids of tasks that are done once. Their parameter is not a count. */
  $_TASK_PROGRESS_ONE: [1014] as readonly number[],
} as const;

/** Size of a row in the lists. */
export const ROW = { width: 640, height: 143 } as const;

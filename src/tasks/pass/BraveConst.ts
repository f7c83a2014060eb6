export const BraveConst = {
  // What a level has for the player
  $_REWARD_STATE_NOT_GET: 1,
  $_REWARD_STATE_CAN_GET: 2,
  /** What is free has been claimed; the rest waits for the paid track. */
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
  /** A season is a month. */
  $_END_TIME_MONTH: 3,

  /** Texts of tasks whose number is not a count: they are done once. */
  $_TASK_PROGRESS_ONE: [1014] as readonly number[],
} as const;

/** How high the rows of the lists are. */
export const ROW = { width: 640, height: 143 } as const;

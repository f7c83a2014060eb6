/** The tabs of the panel. */
export const DailyActConst = {
  $_DAILY_ACTIVITY_TASK: 1,
  $_DAILY_ACHIEVEMENT: 2,
  $_WEEKLY_ACTIVITY_TASK: 3,
  $_MAOXIANZHE: 4,
} as const;

export const DailyTaskRed = { DAILY: 71, WEEKLY: 72, ACHIEVEMENTS: 73, ADVENTURER: 113 } as const;

/** Raised on the models of the daily tasks and of the seven-day targets. */
export const DailyTaskEvent = {
  $_DAILY_TASK_INFO_UPDATE: 'A',
  $_DAILY_TASK_POINT_UPDATE: 'B',
  $_DAILY_CHENGJIU_INFO_UPDATE: 'C',
  $_DAILY_CHENGJIU_POINT: 'D',
  $_DAILY_TASK_ONE_UPDATE: 'E',
  $_DAILY_TASK_STAGE_UPDATE: 'F',
  $_DAILY_CHENGJIU_SINGLE: 'G',
  $_MUBIAO_POINT_UPDATE: 'H',
  $_MUBIAO_SINGLE_UPDATE: 'I',
  $_MUBIAO_SINGLE_STAGE: 'J',
  $_MUBIAO_DAY_UPDATE: 'K',
  $_MUBIAO_RED_UPDATE: 'L',
  $_WEEKLY_TASK_INFO_UPDATE: 'M',
  $_WEEKLY_TASK_POINT_UPDATE: 'N',
  $_WEEKLY_TASK_ONE_UPDATE: 'O',
  $_WEEKLY_TASK_STAGE_UPDATE: 'P',
} as const;

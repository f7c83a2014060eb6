import { events } from '../../framework/events';

/** Tabs of the task panel: daily tasks, achievements, weekly tasks and the rank as an adventurer. */
export const DailyActConst = {
  $_DAILY_ACTIVITY_TASK: 1,
  $_DAILY_ACHIEVEMENT: 2,
  $_WEEKLY_ACTIVITY_TASK: 3,
  $_MAOXIANZHE: 4,
} as const;

/** Events of the models of the daily tasks and of the seven-day targets (`$_MUBIAO_…`). */
export const DailyTaskEvent = events(
  '$_DAILY_TASK_INFO_UPDATE',
  '$_DAILY_TASK_POINT_UPDATE',
  '$_DAILY_CHENGJIU_INFO_UPDATE',
  '$_DAILY_CHENGJIU_POINT',
  '$_DAILY_TASK_ONE_UPDATE',
  '$_DAILY_TASK_STAGE_UPDATE',
  '$_DAILY_CHENGJIU_SINGLE',
  '$_MUBIAO_POINT_UPDATE',
  '$_MUBIAO_SINGLE_UPDATE',
  '$_MUBIAO_SINGLE_STAGE',
  '$_MUBIAO_DAY_UPDATE',
  '$_MUBIAO_RED_UPDATE',
  '$_WEEKLY_TASK_INFO_UPDATE',
  '$_WEEKLY_TASK_POINT_UPDATE',
  '$_WEEKLY_TASK_ONE_UPDATE',
  '$_WEEKLY_TASK_STAGE_UPDATE',
);

/** Kinds of changes that the server makes to the player's list of achievements. */
export const Patch = { ADD: 1, CHANGE: 2, REMOVE: 3 } as const;

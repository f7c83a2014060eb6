import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, map, rows } from '../../framework/layout';
import { AchievementInfo } from './records';

const model = () => models.f_getDailyTask();

/** State of the daily or weekly tasks. Pushed after the login, and when a new list begins. */
const listInfo = {
  /** Role level when the list was created. */
  $_level: i16,
  /** Progress by task id. */
  $_tasks: map(i16, i16),
  /** Claimed boxes, each given by the number of points that opens it. */
  $_boxes: list(i16),
};
/** Claims the reward of a task. The server also pushes this message when a task makes progress. */
const singleTask = { once: true, ask: { $_taskId: i16 }, answer: { id: i16, $_progress: i16 } };
/** Opens a box, given by the number of points that it requires. */
const boxClaim = { once: true, ask: { $_point: i16 }, answer: { $_result: i8, $_point: i16 } };

// Daily

export class DailyTaskInfoCMD extends message(Protocol.$_CMD_DAILY_TASK_INFO, { answer: listInfo }) {
  protected override f_onAnswer({ $_level, $_tasks, $_boxes }: Answer<this>): void {
    model().f_updateDailyTaskInfo($_level, $_tasks, $_boxes);
  }
}
export class DailyTaskPointCMD extends message(Protocol.$_CMD_DAILY_TASK_POINT, { answer: { $_points: i16 } }) {
  protected override f_onAnswer({ $_points }: Answer<this>): void {
    model().f_updateDailyTaskPoint($_points);
  }
}
export class DailyTaskSingleCMD extends message(Protocol.$_CMD_DAILY_TASK_SINGLE, singleTask) {
  protected override f_onAnswer({ id, $_progress }: Answer<this>): void {
    model().f_updateOneDailyTask(id, $_progress);
  }
}
export class DailyTaskStageCMD extends message(Protocol.$_CMD_DAILY_TASK_STAGE, boxClaim) {
  protected override f_onAnswer({ $_point }: Answer<this>): void {
    model().f_updateTaskStage($_point);
  }
}

// Weekly

export class WeeklyTaskInfoCMD extends message(Protocol.$_CMD_WEEKLY_TASK_INFO, { answer: listInfo }) {
  protected override f_onAnswer({ $_level, $_tasks, $_boxes }: Answer<this>): void {
    model().f_updateWeeklyTaskInfo($_level, $_tasks, $_boxes);
  }
}
export class WeeklyTaskPointCMD extends message(Protocol.$_CMD_WEEKLY_TASK_POINT, { answer: { $_points: i16 } }) {
  protected override f_onAnswer({ $_points }: Answer<this>): void {
    model().f_updateWeeklyTaskPoint($_points);
  }
}
export class WeeklyTaskSingleCMD extends message(Protocol.$_CMD_WEEKLY_TASK_SINGLE, singleTask) {
  protected override f_onAnswer({ id, $_progress }: Answer<this>): void {
    model().f_updateOneWeeklyTask(id, $_progress);
  }
}
export class WeeklyTaskStageCMD extends message(Protocol.$_CMD_WEEKLY_TASK_STAGE, boxClaim) {
  protected override f_onAnswer({ $_point }: Answer<this>): void {
    model().f_updateWeeklyTaskStage($_point);
  }
}

// Achievements

export class DailyChengJiuInfoCMD extends message(Protocol.$_CMD_CHENGJIU_INFO, {
  answer: { $_all: list(rows(AchievementInfo)) },
}) {
  protected override f_onAnswer({ $_all }: Answer<this>): void {
    model().f_updateDailyCJData($_all);
  }
}
export class DailyChengJiuPointCMD extends message(Protocol.$_CMD_CHENGJIU_POINT, {
  answer: { $_points: i32, $_stage: i16 },
}) {
  protected override f_onAnswer({ $_points, $_stage }: Answer<this>): void {
    model().f_updateChengJiuPoint($_points, $_stage);
  }
}
/** Claims the reward of an achievement. The server also pushes this message to change the list of achievements. */
export class DailyChengJiuSingleCMD extends message(Protocol.$_CMD_CHENGJIU_SINGLE, {
  once: true,
  /** Id of the achievement. */
  ask: { $_type: i16 },
  /** The operation is one of the constants of `Patch`. */
  answer: { $_operation: i8, $_info: rows(AchievementInfo) },
}) {
  protected override f_onAnswer({ $_operation, $_info }: Answer<this>): void {
    model().f_updateChengJiuSingle($_operation, $_info);
  }
}
/** Claims the reward of the next stage. The server then pushes `DailyChengJiuPointCMD` with the new stage. */
export class DailyChengjiuStageCMD extends message(Protocol.$_CMD_CHENGJIU_STAGE, {
  once: true,
  answer: { $_result: i8 },
}) {}

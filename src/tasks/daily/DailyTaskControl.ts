import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  DailyChengJiuSingleCMD,
  DailyChengjiuStageCMD,
  DailyTaskSingleCMD,
  DailyTaskStageCMD,
  WeeklyTaskSingleCMD,
  WeeklyTaskStageCMD,
} from './messages';

/** Claims the rewards of tasks, achievements and boxes. `points` is the number of points that opens the box. */
export class DailyTaskControl extends BaseControl_T {
  f_sendGetTask(task: number): void {
    send(DailyTaskSingleCMD, { $_taskId: task });
  }
  f_sendGetTaskStage(points: number): void {
    send(DailyTaskStageCMD, { $_point: points });
  }
  f_sendGetTaskWeekly(task: number): void {
    send(WeeklyTaskSingleCMD, { $_taskId: task });
  }
  f_sendGetTaskStageWeekly(points: number): void {
    send(WeeklyTaskStageCMD, { $_point: points });
  }
  f_sendChengjiuSingle(achievement: number): void {
    send(DailyChengJiuSingleCMD, { $_type: achievement });
  }
  /** Claims the next box of the achievements. */
  f_sendGetChengjiuStage(): void {
    send(DailyChengjiuStageCMD);
  }
}

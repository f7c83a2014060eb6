import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import { MoneyConst } from '../../items/money/MoneyConst';
import { DailyTaskEvent } from './DailyTaskConst';
import type { DailyTaskCVO, DailyTaskStageCVO } from './tables';

/** Pictures of a box. */
export interface BoxLook {
  closed: string;
  open: string;
  /** Effect that plays while the box can be opened. */
  effect: string;
  /** True if the effect also shows the box, so that its picture has to be hidden. */
  effectShowsBox: boolean;
}

/** Everything in which daily and weekly tasks differ. */
export interface TaskList {
  /** Events for a new list, new points, a claimed box and the progress of a single task. */
  events: Record<'list' | 'points' | 'box' | 'task', string>;
  /** Picture beside the points. */
  icon: string;
  ids(): number[];
  task(id: number): DailyTaskCVO | undefined;
  progress(id: number): number;
  boxes(): readonly DailyTaskStageCVO[];
  points(): number;
  /** Returns the claimed boxes, each given by the number of points that opens it. */
  claimed(): readonly number[];
  gains(task: DailyTaskCVO): ItemEntry[];
  /** Returns the pictures of a box. `box` is 1-based. */
  look(box: number): BoxLook;
  claim(id: number): void;
  claimBox(points: number): void;
}

const model = () => models.f_getDailyTask();
const table = () => GameManager.cvo.f_getDailyTask();

/** Returns a list with one item, or an empty list if the count is 0. */
const itemEntry = (item: number, count: number): ItemEntry[] => (count > 0 ? [[item, count]] : []);
/** Returns the role experience for a task, or an empty list if the table has no row for the role level. */
const exp = (task: DailyTaskCVO): ItemEntry[] =>
  itemEntry(MoneyConst.$_ITEM_EXP, task.$_exp * (table().f_getEffect()?.$_baseExp ?? 0));

export const daily: TaskList = {
  events: {
    list: DailyTaskEvent.$_DAILY_TASK_INFO_UPDATE,
    points: DailyTaskEvent.$_DAILY_TASK_POINT_UPDATE,
    box: DailyTaskEvent.$_DAILY_TASK_STAGE_UPDATE,
    task: DailyTaskEvent.$_DAILY_TASK_ONE_UPDATE,
  },
  icon: 'rcrenwu_huoyue_png',
  ids: () => table().f_getTaskIdList(),
  task: (id) => table().f_getTaskCvo(id),
  progress: (id) => model().f_getTask(id),
  boxes: () => table().f_getTaskStageInfoList(model().$_initLevel),
  points: () => model().$_taskPoint,
  claimed: () => model().$_taskGetList,
  gains: (task) => [...itemEntry(MoneyConst.$_ITEM_HUOYUE, task.$_point), ...exp(task), ...task.$_exAward],
  look: (box) => ({
    closed: `rcrenwu_box${box}_png`,
    open: `rcrenwu_box_op${box}_png`,
    effect: 'daily_box',
    effectShowsBox: false,
  }),
  claim: (id) => controls.$_dailyTask.f_sendGetTask(id),
  claimBox: (points) => controls.$_dailyTask.f_sendGetTaskStage(points),
};

export const weekly: TaskList = {
  events: {
    list: DailyTaskEvent.$_WEEKLY_TASK_INFO_UPDATE,
    points: DailyTaskEvent.$_WEEKLY_TASK_POINT_UPDATE,
    box: DailyTaskEvent.$_WEEKLY_TASK_STAGE_UPDATE,
    task: DailyTaskEvent.$_WEEKLY_TASK_ONE_UPDATE,
  },
  icon: 'rcrenwu_zhouhuoyue_png',
  ids: () => table().f_getWTaskIdList(),
  task: (id) => table().f_getWTaskCvo(id),
  progress: (id) => model().f_getWeeklyTask(id),
  boxes: () => table().f_getWTaskStageInfoList(model().$_initWeeklyLev),
  points: () => model().$_weeklyTaskPoint,
  claimed: () => model().$_weeklyTaskGetList,
  gains: (task) => [...exp(task), ...itemEntry(MoneyConst.$_ITEM_WEEKLY_HUOYUE, task.$_point), ...task.$_exAward],
  // The numbers of these pictures start at 7.
  look: (box) => ({
    closed: `rcrenwu2_baoxiang${box + 6}_png`,
    open: `rcrenwu2_dakai0${box + 6}_png`,
    effect: `weekly_task_${box}`,
    effectShowsBox: true,
  }),
  claim: (id) => controls.$_dailyTask.f_sendGetTaskWeekly(id),
  claimBox: (points) => controls.$_dailyTask.f_sendGetTaskStageWeekly(points),
};

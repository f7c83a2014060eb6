import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { DailyTaskEvent, Patch } from './DailyTaskConst';
import type { AchievementInfo } from './records';
import { type DailyTaskDictCVO, type DailyTaskStageCVO, isDone } from './tables';

/**
 * Daily tasks, weekly tasks and achievements (`cj`). Each of the three lists gives its own points, and these open
 * boxes, which are also called stages. A box is identified by the number of points that opens it.
 */
export class DailyTaskModel extends BaseModel_T {
  // Flags for `f_invalidate`. Each one means that the red dot of one list may have changed.
  static readonly $_RED_CHECK_TASK = 1;
  static readonly $_RED_CHECK_CJ = 2;
  static readonly $_RED_CHECK_WEEKLY = 4;

  /** Role level when the server created today's list. The contents of the boxes depend on it. */
  declare $_initLevel: number;
  declare $_taskPoint: number;
  /** Role level when the server created this week's list. */
  declare $_initWeeklyLev: number;
  declare $_weeklyTaskPoint: number;
  declare $_cjPoint: number;
  /** The last claimed stage. Before the first claim, a number that belongs to no stage. */
  declare $_cjStage: number;
  /** Progress by task id. */
  declare $_taskData: ReadonlyMap<number, number>;
  declare $_weeklyTaskData: ReadonlyMap<number, number>;
  /** Claimed boxes. */
  declare $_taskGetList: readonly number[];
  declare $_weeklyTaskGetList: readonly number[];
  /** Achievements by their id. */
  declare $_cjData: ReadonlyMap<number, AchievementInfo>;
  /** Scroll position of the last open tab. It is restored when the player returns to the panel. */
  declare $_scrollerV: number;

  override f_init(): void {
    this.$_initLevel = 1;
    this.$_taskPoint = 0;
    this.$_initWeeklyLev = 1;
    this.$_weeklyTaskPoint = 1;
    this.$_cjPoint = 0;
    this.$_cjStage = 1;
    this.$_taskData = new Map();
    this.$_weeklyTaskData = new Map();
    this.$_taskGetList = [];
    this.$_weeklyTaskGetList = [];
    this.$_cjData = new Map();
    this.$_scrollerV = 0;
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_LEVEL]);
  }
  private changed(event: string): void {
    this.updateReds();
    this.raise(event);
  }

  // Daily tasks

  f_updateDailyTaskInfo(level: number, tasks: ReadonlyMap<number, number>, boxes: readonly number[]): void {
    this.$_initLevel = level;
    this.$_taskData = tasks;
    this.$_taskGetList = boxes;
    this.changed(DailyTaskEvent.$_DAILY_TASK_INFO_UPDATE);
  }
  f_updateDailyTaskPoint(points: number): void {
    this.$_taskPoint = points;
    this.changed(DailyTaskEvent.$_DAILY_TASK_POINT_UPDATE);
  }
  f_updateOneDailyTask(id: number, progress: number): void {
    this.$_taskData = new Map(this.$_taskData).set(id, progress);
    this.changed(DailyTaskEvent.$_DAILY_TASK_ONE_UPDATE);
  }
  f_updateTaskStage(points: number): void {
    this.$_taskGetList = [...this.$_taskGetList, points];
    this.changed(DailyTaskEvent.$_DAILY_TASK_STAGE_UPDATE);
  }
  /** Returns the progress of a task, `CLAIMED` if its reward has been claimed. */
  f_getTask(id: number): number {
    return this.$_taskData.get(id) ?? 0;
  }

  // Weekly tasks

  f_updateWeeklyTaskInfo(level: number, tasks: ReadonlyMap<number, number>, boxes: readonly number[]): void {
    this.$_initWeeklyLev = level;
    this.$_weeklyTaskData = tasks;
    this.$_weeklyTaskGetList = boxes;
    this.changed(DailyTaskEvent.$_WEEKLY_TASK_INFO_UPDATE);
  }
  f_updateWeeklyTaskPoint(points: number): void {
    this.$_weeklyTaskPoint = points;
    this.changed(DailyTaskEvent.$_WEEKLY_TASK_POINT_UPDATE);
  }
  f_updateOneWeeklyTask(id: number, progress: number): void {
    this.$_weeklyTaskData = new Map(this.$_weeklyTaskData).set(id, progress);
    this.changed(DailyTaskEvent.$_WEEKLY_TASK_ONE_UPDATE);
  }
  f_updateWeeklyTaskStage(points: number): void {
    this.$_weeklyTaskGetList = [...this.$_weeklyTaskGetList, points];
    this.changed(DailyTaskEvent.$_WEEKLY_TASK_STAGE_UPDATE);
  }
  f_getWeeklyTask(id: number): number {
    return this.$_weeklyTaskData.get(id) ?? 0;
  }

  // Achievements

  f_updateDailyCJData(all: readonly AchievementInfo[]): void {
    this.$_cjData = new Map(all.map((info) => [info.id, info]));
    this.changed(DailyTaskEvent.$_DAILY_CHENGJIU_INFO_UPDATE);
  }
  f_updateChengJiuPoint(points: number, stage: number): void {
    this.$_cjPoint = points;
    this.$_cjStage = stage;
    this.changed(DailyTaskEvent.$_DAILY_CHENGJIU_POINT);
  }
  f_updateChengJiuSingle(operation: number, info: AchievementInfo): void {
    this.updateReds();
    const all = new Map(this.$_cjData);
    if (operation === Patch.ADD || operation === Patch.CHANGE) all.set(info.id, info);
    else if (operation === Patch.REMOVE) all.delete(info.id);
    else return;
    this.$_cjData = all;
    this.raise(DailyTaskEvent.$_DAILY_CHENGJIU_INFO_UPDATE);
  }
  f_getCJ(id: number): AchievementInfo | undefined {
    return this.$_cjData.get(id);
  }
  /** The stage after the last claimed one. Undefined if the player has claimed all. */
  get f_nextStage(): number | undefined {
    const stages = this.table.$_cjStageList;
    return stages[stages.indexOf(this.$_cjStage) + 1];
  }

  // Red dots

  private get table(): DailyTaskDictCVO {
    return GameManager.cvo.f_getDailyTask();
  }
  /** Checks all red dots again. Call this after changes that can add tasks or unlock functions. */
  f_invalidCheckRed(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    return {
      [RedId.TASKS_DAILY]: () => this.isDailyRed,
      [RedId.ACHIEVEMENTS]: () => this.isAchievementRed,
      [RedId.TASKS_WEEKLY]: () => this.isWeeklyRed,
    };
  }
  private get isDailyRed(): boolean {
    if (!GameManager.$_module.f_isOpen(ViewId.DAILY_ACT)) return false;
    const { table } = this;
    const hasTask = table.f_getTaskIdList().some((id) => isDone(table.f_getTaskCvo(id), this.f_getTask(id)));
    return hasTask || canOpenBox(table.f_getTaskStageInfoList(this.$_initLevel), this.$_taskPoint, this.$_taskGetList);
  }
  private get isWeeklyRed(): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_WEEKLY_TASK)) return false;
    const { table } = this;
    const isTaskDone = (id: number) => isDone(table.f_getWTaskCvo(id), this.f_getWeeklyTask(id));
    if (table.f_getWTaskIdList().some(isTaskDone)) return true;
    const boxes = table.f_getWTaskStageInfoList(this.$_initWeeklyLev);
    return canOpenBox(boxes, this.$_weeklyTaskPoint, this.$_weeklyTaskGetList);
  }
  private get isAchievementRed(): boolean {
    if (!GameManager.$_module.f_isOpen(ViewId.DAILY_ACT)) return false;
    const { f_nextStage: nextStage } = this;
    if (nextStage !== undefined && this.$_cjPoint >= nextStage) return true;
    return [...this.$_cjData.values()].some((info) => isDone(this.table.f_getCJCvo(info.id), info.f_progress));
  }
}

/** Returns true if the player can open at least one of the boxes. */
function canOpenBox(boxes: readonly DailyTaskStageCVO[], points: number, claimed: readonly number[]): boolean {
  return boxes.some(({ $_needPoint }) => $_needPoint <= points && !claimed.includes($_needPoint));
}

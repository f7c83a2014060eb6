import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { type ClaimState, sortByClaimState } from '../../tasks/claim';
import { CLAIMED } from '../../tasks/progress';
import { ActivityConst, ActivityEvent } from '../framework/ActivityConst';
import type { Run } from '../framework/activities';
import { runningOnDays } from '../framework/onDays';
import { isSeenToday, seeToday } from '../framework/seen';
import type { SxylTaskInfo } from './messages';
import { SxylEvent } from './SxylConst';
import type { SxylInfoCVO } from './tables';

/** Task lists that are available for some days. */
export class SxylModel extends BaseModel_T {
  /** The player's progress in each task. */
  declare $_taskInfo: readonly SxylTaskInfo[];

  override f_init(): void {
    this.$_taskInfo = [];
    this.redsDependOn(models.$_roleDispatcher, [ActivityEvent.$_ACTIVITY_VIEW_UPDATE]);
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }
  f_setTaskInfo(tasks: readonly SxylTaskInfo[]): void {
    this.$_taskInfo = tasks;
    this.updateReds();
    this.raise(SxylEvent.$_TASK_INFO);
  }
  private get table() {
    return GameManager.cvo.f_getSxyl();
  }
  get f_runs(): Run[] {
    return runningOnDays(this.table.f_getAllInfo());
  }

  /**
   * Returns the tasks of the activity that the server has sent, or all of them if it has not sent any yet. Claimable ones
   * come first, then unfinished ones, then claimed ones.
   */
  f_getTasks(activity: number): SxylInfoCVO[] {
    const all = this.table.f_getSinglyTaskInfo(activity);
    const sent = all.filter((task) => this.$_taskInfo.some(({ id }) => id === task.$_task_id));
    sent.sort((a, b) => a.$_task_id - b.$_task_id);
    return sortByClaimState(sent.length ? sent : all, (task) => this.stateOf(task));
  }
  f_getProgress(task: SxylInfoCVO): number {
    return this.$_taskInfo.find(({ id }) => id === task.$_task_id)?.$_progress ?? 0;
  }
  stateOf(task: SxylInfoCVO): ClaimState {
    const progress = this.f_getProgress(task);
    if (progress === CLAIMED) return 'claimed';
    return progress >= task.$_count ? 'ready' : 'open';
  }

  /**
   * Call when the player opens the list. For the rest of the day, its red dot only shows if a reward can be claimed.
   */
  f_see(): void {
    seeToday(SaveDataUtil.$_SXYL_SIGN);
    this.f_repaint();
  }
  private isRed(hub: number): boolean {
    const run = this.f_runs.find(({ at }) => at === hub);
    if (!run) return false;
    const tasks = this.table.f_getSinglyTaskInfo(run.id ?? 0);
    return !isSeenToday(SaveDataUtil.$_SXYL_SIGN) || tasks.some((task) => this.stateOf(task) === 'ready');
  }
  override get reds(): Reds {
    return {
      [RedId.TASK_LIST]: () => this.isRed(ActivityConst.$_PANEL_TITLE),
      [RedId.TASK_LIST_2]: () => this.isRed(ActivityConst.$_PANEL_TITLE2),
    };
  }
}

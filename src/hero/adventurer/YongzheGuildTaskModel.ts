import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import type { YongzheGuildTaskData } from './records';
import type { YongzheGuildTaskCVO } from './tables';
import { YongzheConst, YongzheEvent } from './YongzheConst';

/** Value of `mode` if a message contains all commissions. Otherwise it contains only those that have changed. */
const ALL_COMMISSIONS = 0;

/** The commissions of the adventurers' guild, with the player's progress. */
export class YongzheGuildTaskModel extends BaseModel_T {
  /** Kind of commission whose progress is shown as (0/1) or (1/1). */
  static readonly $_EXTRA_TYPE_01 = 7;
  declare $_taskList: YongzheGuildTaskData[];

  override f_init(): void {
    this.$_taskList = [];
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_LEVEL]);
  }
  f_updateTaskList(mode: number, tasks: readonly YongzheGuildTaskData[]): void {
    if (mode === ALL_COMMISSIONS) this.$_taskList = [...tasks];
    else {
      for (const task of tasks) {
        const isNew = !this.f_getTask(task.$_taskType);
        this.$_taskList = isNew
          ? [...this.$_taskList, task]
          : this.$_taskList.map((old) => (old.$_taskType === task.$_taskType ? task : old));
      }
    }
    this.updateReds();
    this.raise(YongzheEvent.$_GUILD_TASK);
  }
  /** Returns undefined if the server has not sent a commission of this kind. */
  f_getTask(type: number): YongzheGuildTaskData | undefined {
    return this.$_taskList.findLast((task) => task.$_taskType === type);
  }
  /** Returns the first tier whose reward has not been claimed, or undefined if all have been claimed. */
  f_getTier(type: number): YongzheGuildTaskCVO | undefined {
    const claimed = this.f_getTask(type)?.$_getIndex ?? 0;
    return GameManager.cvo.f_getYongzheGuildTask().f_getInfo(type, claimed + 1);
  }

  /** Whether the reward of this kind of commission can be claimed. */
  f_singleRed(type: number): boolean {
    const task = this.f_getTask(type);
    const tier = this.f_getTier(type);
    const row = GameManager.cvo.f_getYongzheGTType().f_getInfo(type);
    return !!task && !!tier && !!row && row.f_isReached(task.$_progress, tier);
  }
  private get isOpen(): boolean {
    return GameManager.cvo.f_getYongzheConst().f_isOpen(YongzheConst.$_OPEN_DATA_ID_TASK);
  }
  f_allRed(): boolean {
    return this.isOpen && this.$_taskList.some((task) => this.f_singleRed(task.$_taskType));
  }
  f_tabViewRed(showType: number): boolean {
    if (!this.isOpen) return false;
    const kinds = GameManager.cvo.f_getYongzheGTType().f_getAllInfo();
    return kinds.some(({ id, $_showType }) => $_showType === showType && this.f_singleRed(id));
  }
  override get reds(): Reds {
    return { [RedId.ADVENTURERS_GUILD]: () => this.f_allRed() };
  }
}

import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import type { ClaimState } from '../../../tasks/claim';
import { CLAIMED } from '../../../tasks/progress';
import type { Run } from '../../framework/activities';
import { running } from '../../framework/running';
import { LostTreasureEvent } from './LostTreasureConst';
import type { LostTreasureActCVO, LostTreasureChargeCVO, LostTreasureGradeCVO } from './tables';

/** Milliseconds to wait before redrawing tasks that have changed. This leaves time for the effect of a claim. */
const REDRAW_DELAY = 2000;

/** The lost treasure event. Daily tasks bring clues, and the player opens treasures with the clues. */
export class LostTreasureModel extends BaseModel_T {
  /** Recharged amount in diamonds. */
  declare $_chargeCount: number;
  /** Ids of the claimed recharge rewards. */
  declare $_chargeGet: readonly number[];
  /** Progress by task id. */
  declare $_taskInfo: ReadonlyMap<number, number>;
  /** Ids of the opened treasures. */
  declare $_gradeAward: readonly number[];
  /** Day of the event for which the server has last sent tasks, 1-based. */
  declare $_openNth: number;

  override f_init(): void {
    this.$_chargeCount = 0;
    this.$_chargeGet = [];
    this.$_taskInfo = new Map();
    this.$_gradeAward = [];
    this.$_openNth = 0;
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_TREASURES]);
  }

  f_postChargeInfo(count: number, claimed: readonly number[]): void {
    this.$_chargeCount = count;
    this.$_chargeGet = claimed;
    this.updateReds();
    this.raise(LostTreasureEvent.$_CHARGE_INFO);
  }
  f_postTaskInfo(tasks: ReadonlyMap<number, number>): void {
    this.$_taskInfo = tasks;
    const nth = this.f_getOpenCvo()?.$_nth ?? 0;
    if (nth && nth !== this.$_openNth) this.raise(LostTreasureEvent.$_MID_NIGHT);
    this.$_openNth = nth;
    Manager_T.$_render.f_remove(this.notifyTasks, this);
    Manager_T.$_render.f_add(this.notifyTasks, this, REDRAW_DELAY, 1);
    this.updateReds();
  }
  private notifyTasks(): void {
    this.raise(LostTreasureEvent.$_TASK_INFO);
  }
  f_postSingleTask(task: number): void {
    this.raise(LostTreasureEvent.$_SINGLE_TASK, task);
  }
  f_postGradeInfo(opened: readonly number[]): void {
    this.$_gradeAward = opened;
    this.updateReds();
    this.raise(LostTreasureEvent.$_GRADE_INFO);
  }

  // Event and current day

  private get days() {
    return GameManager.cvo.f_getLostTAct();
  }
  get f_runs(): Run[] {
    return running(this.days.f_getAllActInfo().map(({ $_timeRule }) => $_timeRule));
  }
  /** Id of the running event; 0 for none. */
  f_getOpenId(): number {
    return this.f_runs[0]?.id ?? 0;
  }
  /** Returns the row of the present day; undefined if no event is running. */
  f_getOpenCvo(): LostTreasureActCVO | undefined {
    return this.days.f_getActInfo(this.f_getOpenId()).find(({ $_timeRuleSelf }) => running([$_timeRuleSelf]).length);
  }

  // Rewards

  /** Returns the next recharge reward, or the last one if the player has claimed all. */
  f_getCurChargeShow(): LostTreasureChargeCVO | undefined {
    const table = GameManager.cvo.f_getLostTCharge();
    const id = this.f_getOpenId();
    if (!this.$_chargeGet.length) return table.f_getActInfo(id)[0];
    const last = Math.max(...this.$_chargeGet);
    return table.f_getInfo2(id, last + 1) ?? table.f_getInfo2(id, last);
  }
  f_getChargeState({ $_id, $_charge }: LostTreasureChargeCVO): ClaimState {
    if (this.$_chargeGet.includes($_id)) return 'claimed';
    return this.$_chargeCount >= $_charge ? 'ready' : 'open';
  }
  f_getTaskState(task: number, needed: number): ClaimState {
    const progress = this.$_taskInfo.get(task) ?? 0;
    if (progress === CLAIMED) return 'claimed';
    return progress >= needed ? 'ready' : 'open';
  }
  f_getGradeState({ $_id, $_clues }: LostTreasureGradeCVO): ClaimState {
    if (this.$_gradeAward.includes($_id)) return 'claimed';
    return $_clues <= this.f_clues ? 'ready' : 'open';
  }
  /** Number of clues that the player has. */
  get f_clues(): number {
    return models.$_role?.f_treasures ?? 0;
  }
  /** The treasures of the running event. */
  get f_grades(): LostTreasureGradeCVO[] {
    return GameManager.cvo.f_getLostTGrade().f_getActInfo(this.f_getOpenId());
  }

  private f_chargeRed(): boolean {
    const reward = this.f_getCurChargeShow();
    return !!reward && this.f_getChargeState(reward) === 'ready';
  }
  private f_taskRed(): boolean {
    const tasks = this.f_getOpenCvo()?.$_taskList ?? [];
    return tasks.some(([task, needed]) => this.f_getTaskState(task, needed) === 'ready');
  }
  f_gradeRed(): boolean {
    return this.f_grades.some((grade) => this.f_getGradeState(grade) === 'ready');
  }
  override get reds(): Reds {
    return { [RedId.LOST_TREASURE]: () => this.f_chargeRed() || this.f_taskRed() || this.f_gradeRed() };
  }
}

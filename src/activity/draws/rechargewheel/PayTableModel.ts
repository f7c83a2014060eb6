import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ClaimState } from '../../../tasks/claim';
import { CLAIMED } from '../../../tasks/progress';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { showDrawRewards } from '../showDrawRewards';
import { LuckyTableEvent } from '../wheel/LuckyTableConst';
import type { Winner } from '../wheel/records';
import type { PatTableTaskInfo, PayTableInfo } from './messages';
import type { PayTableAwardCVO, PayTableResCVO, PayTableTaskInfoCVO } from './tables';

/** The recharge wheel. It is available to players who have recharged, until they have won everything on it. */
export class PayTableModel extends BaseModel_T {
  /** Id of the award of the last spin; 0 when the player has seen the award. */
  declare $_itemID: number;
  /** How often the player has won each award. */
  declare $_paytableInfo: readonly PayTableInfo[];
  declare $_paytableMsgInfo: readonly Winner[];
  declare $_paytableTaskInfo: readonly PatTableTaskInfo[];

  override f_init(): void {
    this.$_itemID = 0;
    this.$_paytableInfo = [];
    this.$_paytableMsgInfo = [];
    this.$_paytableTaskInfo = [];
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_CHARGE_ALL]);
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
  }
  override f_logout(): void {
    this.$_itemID = 0;
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }
  private get table() {
    return GameManager.cvo.f_getZhuanPan();
  }

  // Server data

  f_setInfo(wins: readonly PayTableInfo[]): void {
    this.$_paytableInfo = wins;
    this.updateReds();
    this.raise(LuckyTableEvent.$_PAY_INFO);
  }
  f_setMsgInfo(winners: readonly Winner[]): void {
    this.$_paytableMsgInfo = winners;
    this.raise(LuckyTableEvent.$_PAY_MSG_INFO);
  }
  f_taskInfo(tasks: readonly PatTableTaskInfo[]): void {
    this.$_paytableTaskInfo = tasks;
    this.updateReds();
    this.raise(LuckyTableEvent.$_PAY_TASK_INFO);
  }
  f_setTurn(award: number): void {
    this.$_itemID = award;
    if (!Manager_T.$_view.f_isOpenning(ViewId.PAY_TABLE)) this.f_showWon();
    this.raise(LuckyTableEvent.$_PAY_TABLE_TURN);
  }
  f_showWon(): void {
    const won = this.f_awards.find(({ $_id }) => $_id === this.$_itemID);
    this.$_itemID = 0;
    showDrawRewards(won?.$_gains.slice(0, 1) ?? []);
  }

  // Wheels. If several are running, the player sees the first one.

  private get runs(): Run[] {
    return runningOnDays(
      this.table.f_getAllPayTableInfo().map(({ $_id: id, $_timeType, $_begin, $_end }) => ({
        id,
        $_timeType,
        $_begin,
        $_end,
        $_mainicon: this.table.f_getPaytableInfo(1)?.$_icon,
      })),
    );
  }
  /** The running wheels. Empty if the player has never recharged or has won everything. */
  get f_runs(): Run[] {
    return this.f_isOpen() ? this.runs : [];
  }
  f_getActIDArr(): number[] {
    return this.runs.map(({ id = 0 }) => id);
  }
  get f_row(): PayTableResCVO | undefined {
    return this.table.f_getPaytableInfo(this.f_getActIDArr()[0]);
  }
  /** End of the wheel in server seconds; 0 if no wheel is running, `Infinity` if the wheel has no end. */
  get f_end(): number {
    const [run] = this.runs;
    return run ? (run.end ?? Number.POSITIVE_INFINITY) : 0;
  }
  get f_awards(): readonly PayTableAwardCVO[] {
    return this.table.f_getPaytableAward(this.f_row?.$_pool ?? 0);
  }
  f_isOpen(): boolean {
    return (models.$_role?.f_chargeAll ?? 0) > 0 && this.f_isRemain();
  }

  // Availability

  /** Whether the player has won this award as often as possible. */
  f_isGone({ $_id, $_count }: PayTableAwardCVO): boolean {
    return this.$_paytableInfo.some(({ id, num }) => id === $_id && num >= $_count);
  }
  /** Whether the player can still win an award. */
  f_isRemain(): boolean {
    return this.f_awards.some((award) => !this.f_isGone(award));
  }
  f_isItemEnough(): boolean {
    return !!this.f_row?.$_lossItem?.f_isEnough();
  }

  get f_tasks(): readonly PayTableTaskInfoCVO[] {
    return this.table.f_getTaskInfo(this.f_row?.$_id ?? 0);
  }
  /** Returns the progress of a task; undefined if the server has not sent it yet. */
  f_getProgress(task: number): number | undefined {
    return this.$_paytableTaskInfo.find(({ id }) => id === task)?.$_progress;
  }
  f_getTaskState({ $_taskid, f_target }: PayTableTaskInfoCVO): ClaimState {
    const progress = this.f_getProgress($_taskid) ?? 0;
    if (progress === CLAIMED) return 'claimed';
    return progress >= f_target ? 'ready' : 'open';
  }
  f_isRedPoint(): boolean {
    return this.f_tasks.some((task) => this.f_getTaskState(task) === 'ready');
  }
  override get reds(): Reds {
    return { [RedId.RECHARGE_WHEEL]: () => this.f_isRedPoint() || this.f_isItemEnough() };
  }
}

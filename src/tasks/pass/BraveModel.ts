import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { GameManager } from '../../core/GameManager';
import { serverMilliseconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { RedId } from '../../home/red/RedId';
import { CLAIMED } from '../progress';
import { BraveConst, ROW_SIZE } from './BraveConst';
import type { BraveTaskData } from './records';
import type { BraveCVODic } from './tables';

const { $_TASK_TYPE_DAY, $_TASK_TYPE_WEEK, $_TASK_TYPE_MONTH } = BraveConst;
const { $_REWARD_STATE_NOT_GET, $_REWARD_STATE_CAN_GET, $_REWARD_STATE_CONTINUE_GET, $_REWARD_STATE_END_GET } =
  BraveConst;

/**
 * The current season of the battle pass. Every change raises `$_BRAVE_UPDATE`. Its argument is true if the server has
 * sent all data again, so that the season and the list of tasks may have changed.
 */
export class BraveModel extends BaseModel_T {
  /** Id of the reward list for this player. It depends on his role level when the season began. */
  declare lv: number;
  declare $_nowExp: number;
  declare private isVIP: boolean;
  declare $_taskData: ReadonlyMap<number, BraveTaskData>;
  /** Levels of which only the free reward has been claimed. */
  declare private freeClaimed: readonly number[];
  /** Levels of which all rewards have been claimed. */
  declare private allClaimed: readonly number[];
  declare $_rewardRed: boolean;
  declare $_taskRedDay: boolean;
  declare $_taskRedWeek: boolean;
  declare $_taskRedMonth: boolean;
  // These two numbers decide which message the player sees when the server sends the new experience.
  /** Experience from the task that the player is claiming, 0 for none. */
  declare $_getTaskExp: number;
  /** Number of levels that the player is buying, 0 for none. */
  declare $_buyLv: number;

  override f_init(): void {
    this.lv = 0;
    this.$_nowExp = 0;
    this.isVIP = false;
    this.$_taskData = new Map();
    this.freeClaimed = [];
    this.allClaimed = [];
    this.$_rewardRed = false;
    this.$_taskRedDay = false;
    this.$_taskRedWeek = false;
    this.$_taskRedMonth = false;
    this.$_getTaskExp = 0;
    this.$_buyLv = 0;
  }
  private get table(): BraveCVODic {
    return GameManager.cvo.f_getBraveCVO();
  }
  /** True if the player has bought the paid track. */
  get f_isVIP(): boolean {
    return this.isVIP;
  }
  /** The level that the player has reached in this season. */
  get f_nowRewardLv(): number {
    return this.table.f_getRewardLv(this.lv, this.$_nowExp);
  }
  get f_isHighest(): boolean {
    return this.f_nowRewardLv === (this.table.f_getRewardLvBig(this.lv) ?? 0);
  }

  // Changes

  f_initData(
    lv: number,
    isVIP: boolean,
    exp: number,
    tasks: ReadonlyMap<number, BraveTaskData>,
    freeClaimed: readonly number[],
    allClaimed: readonly number[],
  ): void {
    this.lv = lv;
    this.isVIP = isVIP;
    this.$_nowExp = exp;
    this.$_taskData = tasks;
    this.freeClaimed = freeClaimed;
    this.allClaimed = allClaimed;
    // The server does not answer a purchase or claim if the connection was lost. It sends this data instead.
    this.$_buyLv = this.$_getTaskExp = 0;
    this.changed(true);
  }
  f_changeTaskData(task: BraveTaskData): void {
    this.$_taskData = new Map(this.$_taskData).set(task.id, task);
    this.changed();
  }
  /** Marks rewards of a level as claimed: only the free one, or all. */
  f_changeReward(lv: number, isFreeOnly: boolean): void {
    const others = (lvs: readonly number[]) => lvs.filter((other) => other !== lv);
    this.freeClaimed = isFreeOnly ? [...others(this.freeClaimed), lv] : others(this.freeClaimed);
    this.allClaimed = isFreeOnly ? others(this.allClaimed) : [...others(this.allClaimed), lv];
    this.changed();
  }
  f_changeExp(exp: number): void {
    const gained = exp - this.$_nowExp;
    this.$_nowExp = exp;
    if (this.$_buyLv) FloatMsg.f_show(word('passLevelReached', this.f_nowRewardLv));
    else if (this.$_getTaskExp) FloatMsg.f_show(word('passExpGained', gained));
    this.$_buyLv = 0;
    this.$_getTaskExp = 0;
    this.changed();
  }
  f_changeVIP(): void {
    this.isVIP = true;
    this.changed();
  }
  private changed(isReloaded = false): void {
    const canClaim = (type: number) =>
      this.table.f_getTaskCVOList(type).some(({ id }) => this.f_getTaskState(id) === BraveConst.$_TASK_STATE_CAN_GET);
    const levels = this.table.f_getRewardCVOList(this.lv);
    this.$_rewardRed = levels.some(({ lv }) => this.f_getRewardState(lv) === $_REWARD_STATE_CAN_GET);
    this.$_taskRedDay = canClaim($_TASK_TYPE_DAY);
    this.$_taskRedWeek = canClaim($_TASK_TYPE_WEEK);
    // The tab of the monthly tasks is locked without the paid track.
    this.$_taskRedMonth = this.isVIP && canClaim($_TASK_TYPE_MONTH);
    this.updateReds();
    this.raise(ActivityEvent.$_BRAVE_UPDATE, isReloaded);
  }
  override get reds(): Reds {
    return {
      [RedId.PASS]: () => this.$_rewardRed || this.$_taskRedDay || this.$_taskRedWeek || this.$_taskRedMonth,
    };
  }

  // Queries

  f_getRewardState(lv: number): number {
    const row = this.table.f_getRewardCVO(this.lv, lv);
    if (!row || this.$_nowExp < row.$_needExp) return $_REWARD_STATE_NOT_GET;
    if (this.allClaimed.includes(lv)) return $_REWARD_STATE_END_GET;
    if (row.$_reward && !this.freeClaimed.includes(lv)) return $_REWARD_STATE_CAN_GET;
    if (!row.$_vipReward.length) return $_REWARD_STATE_END_GET;
    return this.isVIP ? $_REWARD_STATE_CAN_GET : $_REWARD_STATE_CONTINUE_GET;
  }
  f_getTaskState(id: number): number {
    const progress = this.$_taskData.get(id)?.$_progress;
    const row = this.table.f_getTaskCVO(id);
    if (progress === CLAIMED) return BraveConst.$_TASK_STATE_END_GET;
    const isDone = row !== undefined && progress !== undefined && progress >= row.f_taskParam;
    return isDone ? BraveConst.$_TASK_STATE_CAN_GET : BraveConst.$_TASK_STATE_NOT_GET;
  }

  /** Returns the end of the day, the week or the season (a calendar month) in server seconds. */
  f_getEndTime(kind: number): number {
    const now = new Date(serverMilliseconds());
    const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
    const daysLeft = kind === BraveConst.$_END_TIME_WEEK ? 7 - ((now.getDay() + 6) % 7) : 1;
    const end =
      kind === BraveConst.$_END_TIME_MONTH ? new Date(year, month + 1) : new Date(year, month, day + daysLeft);
    return end.getTime() / 1000;
  }

  /**
   * The experience bar runs through the rows of all levels, and reaches each level in the middle of its row. Returns
   * the part of the bar in the row of level `lv`, in pixels.
   */
  f_getProgressLengthData(lv: number): readonly [top: number, height: number, filled: number] {
    const need = (level: number) => this.table.f_getRewardCVO(this.lv, level)?.$_needExp;
    const [before, here = 0, after] = [need(lv - 1), need(lv), need(lv + 1)];
    const half = ROW_SIZE.height / 2;
    const ratio = (from: number, to: number) => Math.min(1, Math.max(0, (this.$_nowExp - from) / (to - from || 1)));
    const upper = half * ratio(before === undefined ? 0 : (before + here) / 2, here);
    const lower = after === undefined ? 0 : half * ratio(here, (here + after) / 2);
    return [0, after === undefined ? half : ROW_SIZE.height, Math.round(upper + lower)];
  }

  /** Starts the payment for the paid track. When it is complete, the server pushes `BraveBuyVIPCMD`. */
  f_buyVIP(): void {
    const row = GameManager.cvo.f_getBraveCharge().f_getVIPCharge();
    if (this.isVIP || !row) return;
    controls.$_charge.f_normalPay({
      id: row.id,
      $_money: row.$_priceRMB,
      $_ctype: row.$_chargeType,
      $_gold: row.$_priceGold,
      $_haiwaiId: row.$_haiwaiId,
      $_haiwaiMoney: row.$_haiwaiMoney,
    });
  }
}

import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { Run } from '../../framework/activities';
import { addDays, running } from '../../framework/running';
import { showDrawRewards } from '../showDrawRewards';
import { LuckyTableEvent, WheelCost } from './LuckyTableConst';
import type { LuckyTableItemInfo } from './messages';
import type { Winner } from './records';
import type { LuckyTableBoxCVO, LuckyTableResCVO } from './tables';

const { $_LOOP, $_NORMAL_TIME } = GameConst;

/** Payment method and price of a draw. The price is undefined if the draw is free. */
interface Price {
  type: number;
  cost?: GainLossVO;
}

/** The lucky wheels, with the player's state for each. */
export class LuckyTableModel extends BaseModel_T {
  declare $_info: Map<number, LuckyTableItemInfo>;
  /** Awards of the last draw, until they have been shown to the player. */
  declare $_awardItemArr: readonly number[];
  declare $_msgArr: readonly Winner[];

  override f_init(): void {
    this.$_info = new Map();
    this.$_awardItemArr = [];
    this.$_msgArr = [];
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
  }
  override f_logout(): void {
    this.$_awardItemArr = [];
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }
  private get table() {
    return GameManager.cvo.f_getZhuanPan();
  }

  // Server data

  f_setInfo(records: readonly LuckyTableItemInfo[], isAll: boolean): void {
    if (isAll) this.$_info.clear();
    for (const record of records) this.$_info.set(record.id, record);
    this.updateReds();
    this.raise(LuckyTableEvent.$_RENEW_TEXY_OR_ICON);
  }
  /** Stores the awards of a draw. Ignores ids that are not in the table. */
  f_RewardInfo(awards: readonly number[]): void {
    this.$_awardItemArr = awards.filter((id) => this.table.f_getTable_for_payid(id));
    if (!Manager_T.$_view.f_isOpenning(ViewId.LUCKY_TABLE)) this.f_showWon();
    this.raise(this.$_awardItemArr.length > 1 ? LuckyTableEvent.$_TEN_TURNS : LuckyTableEvent.$_ONE_TURN);
  }
  f_showWon(): void {
    const won = this.$_awardItemArr;
    this.$_awardItemArr = [];
    showDrawRewards(won.flatMap((id) => this.table.f_getTable_for_payid(id)?.$_gains ?? []));
  }
  f_MsgInfo(winners: readonly Winner[]): void {
    this.$_msgArr = winners;
    this.raise(LuckyTableEvent.$_GET_MSG);
  }

  // Wheels

  /** Running wheels. Those that are scheduled in rounds come last. */
  get f_runs(): Run[] {
    const rows = this.table.f_getAllresCvo().map(({ id, $_timeType, $_begin, $_end, $_round }) => ({
      id,
      $_timeType,
      $_begin,
      $_round,
      // `running` expects the last day. If the row contains dates, `$_end` is the day after the last one.
      $_end: $_timeType === $_NORMAL_TIME ? addDays($_end, -1) : $_end,
    }));
    return [false, true].flatMap((isRound) =>
      running(rows.filter(({ $_timeType }) => ($_timeType === $_LOOP) === isRound)),
    );
  }
  f_getActIDArr(): number[] {
    return this.f_runs.map(({ id = 0 }) => id);
  }
  /** Returns the end of the wheel in server seconds; 0 if it is not running, `Infinity` if it has no end. */
  f_getEnd(id: number): number {
    const run = this.f_runs.find((run) => run.id === id);
    return run ? (run.end ?? Number.POSITIVE_INFINITY) : 0;
  }

  // Availability

  f_freeLeft({ id, $_freeCnt }: LuckyTableResCVO): number {
    return Math.max(0, $_freeCnt - (this.$_info.get(id)?.$_freeCount ?? 0));
  }
  /** Returns the remaining draws; undefined if they are unlimited. */
  f_getLeft({ id, $_max }: LuckyTableResCVO): number | undefined {
    return $_max ? Math.max(0, $_max - (this.$_info.get(id)?.$_count ?? 0)) : undefined;
  }
  /**
   * Returns how the next draw is paid. A draw is free if the player has a free one left. Otherwise it costs items if he
   * has enough of them, or else money. Ten draws at once are never free.
   */
  f_getPrice(row: LuckyTableResCVO, isTen: boolean): Price {
    if (!isTen && this.f_freeLeft(row)) return { type: WheelCost.FREE };
    const item = isTen ? row.$_loss2Item : row.$_loss1Item;
    const money = isTen ? row.$_loss2Asset : row.$_loss1Asset;
    return item && (!money || item.f_isEnough())
      ? { type: WheelCost.ITEMS, cost: item }
      : { type: WheelCost.MONEY, cost: money };
  }
  f_isHasOneItem(id: number): boolean {
    return !!this.table.f_getTableRes(id)?.$_loss1Item?.f_isEnough();
  }
  f_isHasTenItem(id: number): boolean {
    return !!this.table.f_getTableRes(id)?.$_loss2Item?.f_isEnough();
  }
  private get isUnlocked(): boolean {
    return GameManager.$_module.f_isOpen(ViewId.LUCKY_TABLE);
  }
  f_isFreeZhuanpanGet(id: number): boolean {
    const row = this.table.f_getTableRes(id);
    return this.isUnlocked && !!row && this.f_freeLeft(row) > 0;
  }
  f_canClaim({ $_zhuanpanid, id, f_score }: LuckyTableBoxCVO): boolean {
    const record = this.$_info.get($_zhuanpanid);
    return !!record && record.$_score >= f_score && !record.$_rewardArr.includes(id);
  }
  f_isCJBaoXiangGet(id: number): boolean {
    return this.isUnlocked && this.table.f_getTablebox(id).some((box) => this.f_canClaim(box));
  }

  f_isLuckyTableRed(): boolean {
    return this.f_getActIDArr().some(
      (id) =>
        this.f_isCJBaoXiangGet(id) ||
        this.f_isFreeZhuanpanGet(id) ||
        this.f_isHasOneItem(id) ||
        this.f_isHasTenItem(id),
    );
  }
  override get reds(): Reds {
    return { [RedId.LUCKY_WHEEL]: () => this.f_isLuckyTableRed() };
  }
}

import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { ActivityConst, ActivityEvent } from '../../framework/ActivityConst';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { GRAND_PRIZE, HeartWishEvent, WishDraw } from './HeartWishConst';
import type { HeartWishCountInfo } from './messages';
import type { HeartWishAwardCVO, HeartWishResCVO } from './tables';

/** `$_sortindex` of the best grand prizes. */
const BEST_GRADE = 3;
/** `$_sortindex` of the other grand prizes. */
const SECOND_GRADE = 2;

/** How the player would pay for the next draw. */
interface Offer {
  /** One of `WishDraw`; null if the player cannot draw. */
  type: number | null;
  /** Undefined if the draw is free. */
  price?: GainLossVO;
  /** True if the player can draw without paying diamonds. */
  isReady: boolean;
}

/** The wish summon: the player can win the grand prize that he has chosen. */
export class HeartWishModel extends BaseModel_T {
  /** Id of the chosen grand prize; 0 for none. */
  declare $_chooseid: number;
  /** Ids of the prizes from the last draw. */
  declare $_idarr: readonly number[];
  declare $_info: HeartWishCountInfo;

  override f_init(): void {
    this.$_chooseid = 0;
    this.$_idarr = [];
    this.$_info = { free_count: 0, gold_count: 0, total_count: 0 };
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
    this.redsDependOn(models.$_roleDispatcher, [ActivityEvent.$_ACTIVITY_VIEW_UPDATE]);
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }
  private get table() {
    return GameManager.cvo.f_getxyzm();
  }

  // Server data

  f_setChooseid(award: number): void {
    this.$_chooseid = award;
    this.raise(HeartWishEvent.$_CHOOSEID);
  }
  f_setArr(awards: readonly number[]): void {
    this.$_idarr = awards;
    this.raise(HeartWishEvent.$_TURN);
  }
  f_countInfo(counts: HeartWishCountInfo): void {
    this.$_info = counts;
    this.updateReds();
    this.raise(HeartWishEvent.$_COUNT_INFO);
  }

  // Draws

  get f_runs(): Run[] {
    return runningOnDays(this.table.f_getAllInfo());
  }
  f_awards(activity: number): readonly HeartWishAwardCVO[] {
    return this.table.f_getAwardSinglyInfo(this.table.f_getSinglyInfo(activity)?.$_poolid ?? 0);
  }
  /** Returns the grand prizes, best first. */
  f_grandPrizes(activity: number): HeartWishAwardCVO[] {
    return this.f_awards(activity)
      .filter(({ $_type }) => $_type === GRAND_PRIZE)
      .sort((a, b) => b.$_sortindex - a.$_sortindex);
  }
  f_chosen(activity: number): HeartWishAwardCVO | undefined {
    return this.f_awards(activity).find(({ $_awardid }) => $_awardid === this.$_chooseid);
  }
  /** Returns the maximum number of draws that the player still needs to win the chosen prize. */
  f_getLeft(activity: number): number {
    const counts = this.table.f_getCountSinglyInfo(this.table.f_getSinglyInfo(activity)?.$_poolid ?? 0);
    const { $_sortindex = 0 } = this.f_chosen(activity) ?? {};
    const guaranteed = { [BEST_GRADE]: counts?.$_baodi_three, [SECOND_GRADE]: counts?.$_baodi_two }[$_sortindex] ?? 0;
    return Math.max(1, guaranteed - this.$_info.total_count);
  }
  freeLeft({ $_freecount }: HeartWishResCVO): number {
    return Math.max(0, $_freecount - this.$_info.free_count);
  }
  diamondsLeft({ $_zscount }: HeartWishResCVO): number {
    return Math.max(0, $_zscount - this.$_info.gold_count);
  }
  f_offer(row: HeartWishResCVO, isTen: boolean): Offer {
    const tickets = isTen ? row.$_loss2Item : row.$_loss1Item;
    const isReady = !!tickets?.f_isEnough();
    if (!isTen && this.freeLeft(row) > 0) return { type: WishDraw.FREE, isReady: true };
    if (isReady) return { type: isTen ? WishDraw.TEN_ITEM : WishDraw.ONE_ITEM, price: tickets, isReady };
    const draws = isTen ? (tickets?.num ?? 0) : 1;
    if (this.diamondsLeft(row) < draws) return { type: null, price: tickets, isReady };
    return isTen
      ? { type: WishDraw.TEN_MONEY, price: row.$_loss2Asset, isReady }
      : { type: WishDraw.ONE_MONEY, price: row.$_loss1Asset, isReady };
  }
  /** Gains from the last draw, including the bonus for ten draws at once. */
  f_won(activity: number): GainLossVO[] {
    const awards = this.f_awards(activity);
    const won = this.$_idarr.flatMap((id) => awards.filter(({ $_awardid }) => $_awardid === id));
    const bonus = this.$_idarr.length > 1 ? this.table.f_getCountSinglyInfo(awards[0]?.$_poolid)?.$_gain : undefined;
    return [...won.map(({ $_gain }) => $_gain), bonus].filter((gain) => !!gain);
  }

  /** True if the player has a free draw or a ticket. Only checks the first running activity. */
  private get canDraw(): boolean {
    const row = this.table.f_getSinglyInfo(this.f_runs[0]?.id ?? 0);
    return !!row && (this.freeLeft(row) > 0 || !!row.$_loss1Item?.f_isEnough());
  }
  override get reds(): Reds {
    const isRed = (hub: number) => this.canDraw && this.f_runs.some(({ at }) => at === hub);
    return {
      [RedId.WISH_SUMMON]: () => isRed(ActivityConst.$_PANEL_TITLE),
      [RedId.WISH_SUMMON_2]: () => isRed(ActivityConst.$_PANEL_TITLE2),
    };
  }
}

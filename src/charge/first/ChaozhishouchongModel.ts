import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ChaozhishouchongEvent, type CZSCAwardInfo, TierState } from './ChaozhishouchongConst';
import type { ChaozhiShouchongDicCVO } from './tables';

const DAY = 86_400;
/** Bit of `$_invalid`: the server has sent new claims or tiers. */
const PROGRESS = 1;

/** The offer for the first recharge. Each tier has rewards on three days. */
export class ChaozhishouchongModel extends BaseModel_T {
  // Tiers are identified by the required recharge (`$_money` of their rows).

  /** Claimed days by tier. */
  declare private claimed: Map<number, number[]>;
  /** Time in server seconds at which the player reached each tier; null until the server has sent it. */
  declare private reachedAt: Map<number, number> | null;
  /** True if the player has opened the offer since the client started, no matter with which role. */
  declare $_haveEnter: boolean | undefined;

  override f_init(): void {
    this.claimed = new Map();
    this.reachedAt = null;
    this.$_haveEnter ??= false;
  }
  override get reds(): Reds {
    return { [RedId.FIRST_CHARGE]: () => this.f_allRed() };
  }
  private get table(): ChaozhiShouchongDicCVO {
    return GameManager.cvo.f_getChaozhishouchong();
  }
  private get tiers(): number[] {
    return [...this.table.f_getAllInfo().keys()];
  }

  // Data from the server. Ids that are not in the table are ignored, because they belong to another version of the
  // tables.

  f_setAwardInfo(ids: readonly number[]): void {
    this.claimed = new Map();
    for (const id of ids) this.claim(id);
    if (this.reachedAt) this.f_invalidate(PROGRESS);
  }
  f_updateAwardInfo(id: number): void {
    this.claim(id);
    this.f_invalidate(PROGRESS);
  }
  private claim(id: number): void {
    const row = this.table.f_getInfoById(id);
    if (row) this.claimed.set(row.$_money, [...this.f_awardInfo(row.$_money), row.$_day]);
  }
  f_openStatus(tiers: readonly (readonly [type: number, seconds: number])[]): void {
    this.reachedAt = new Map();
    for (const [type, seconds] of tiers) {
      const money = this.table.f_getMoneyByType(type);
      if (money) this.reachedAt.set(money, seconds);
    }
    this.f_invalidate(PROGRESS);
  }
  override f_draw(): void {
    if (this.f_isInvalid(PROGRESS)) this.f_updateEvent();
  }
  /** Updates the red dot and the open screen. Also called at midnight. */
  f_updateEvent(): void {
    models.red.f_follow(this);
    this.raise(ChaozhishouchongEvent.$_UPDATE);
  }

  // Progress

  f_awardInfo(money: number): readonly number[] {
    return this.claimed.get(money) ?? [];
  }
  /**
   * Returns the progress in a tier. Day 1 is the day on which the server opened, not the day of the recharge, so a
   * player who recharges later can claim the rewards of all days at once.
   */
  f_getState(money: number): CZSCAwardInfo {
    const state = ($_state: number, $_nextAwardDay: number, $_nextLeftTime = 0) => ({
      $_money: money,
      $_state,
      $_nextAwardDay,
      $_nextLeftTime,
    });
    if (!this.reachedAt?.get(money)) return state(TierState.NOT_REACHED, 1);
    const time = serverClock();
    const today = time.f_getDaysByTimeStamp(time.f_svrOpenTime);
    const claimed = this.f_awardInfo(money);
    const next = [...(this.table.f_getChargeInfo(money)?.keys() ?? [])].find((day) => !claimed.includes(day));
    if (!next) return state(TierState.DONE, 0);
    if (today >= next) return state(TierState.READY, next);
    return state(TierState.WAITING, next, (next - today) * DAY - time.f_todaySeconds);
  }
  f_isReady(money: number): boolean {
    return this.f_getState(money).$_state === TierState.READY;
  }
  f_allRed(): boolean {
    return this.tiers.some((money) => this.f_isReady(money));
  }
  /** Returns the index of the tab that is selected when the screen opens. */
  f_getFirstCanAwardmoney(): number {
    return Math.max(
      0,
      this.tiers.findIndex((money) => this.f_isReady(money)),
    );
  }

  /** True if the icon should glow. */
  get f_showAni(): boolean {
    return !this.$_haveEnter || this.f_allRed();
  }
  /** True if the offer should be marked as recommended: until the player has reached a tier. */
  get f_tuijian(): boolean {
    return !this.reachedAt?.size;
  }
}

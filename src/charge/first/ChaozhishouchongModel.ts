import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { RedId } from '../../home/red/RedId';
import { ChaozhishouchongEvent, type CZSCAwardInfo, TierState } from './ChaozhishouchongConst';
import type { ChaozhiShouchongDicCVO } from './tables';

const DAY = 86_400;

/** The first recharge offer. Each tier has rewards on three days. */
export class ChaozhishouchongModel extends BaseModel_T {
  /** Claimed days by tier. */
  declare private claimed: Map<number, number[]>;
  /** Time of purchase by tier; null until the server has sent it. */
  declare private bought: Map<number, number> | null;
  /** True once the offer has been opened since the client started, with any role. */
  declare $_haveEnter: boolean | undefined;

  override f_init(): void {
    this.claimed = new Map();
    this.bought = null;
    this.$_haveEnter ??= false;
  }
  override f_newDay(): void {
    this.f_updateEvent();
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

  // Server data. Ids that are not in the table belong to another version and are ignored.

  f_setAwardInfo(ids: readonly number[]): void {
    this.claimed = new Map();
    for (const id of ids) this.claim(id);
    if (this.bought) this.f_updateEvent();
  }
  f_updateAwardInfo(id: number): void {
    this.claim(id);
    this.f_updateEvent();
  }
  private claim(id: number): void {
    const row = this.table.f_getInfoById(id);
    if (row) this.claimed.set(row.$_money, [...this.f_awardInfo(row.$_money), row.$_day]);
  }
  f_openStatus(tiers: readonly (readonly [type: number, seconds: number])[]): void {
    this.bought = new Map();
    for (const [type, seconds] of tiers) {
      const money = this.table.f_getMoneyByType(type);
      if (money) this.bought.set(money, seconds);
    }
    this.f_updateEvent();
  }
  f_updateEvent(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.raise(ChaozhishouchongEvent.$_UPDATE);
  }

  // Progress

  f_awardInfo(money: number): readonly number[] {
    return this.claimed.get(money) ?? [];
  }
  /**
   * Returns the state of a tier. Days are counted from the opening of the server, not from the purchase, so a late
   * buyer can claim all days at once.
   */
  f_getState(money: number): CZSCAwardInfo {
    const state = ($_state: number, $_nextAwardDay: number, $_nextLeftTime = 0) => ({
      $_money: money,
      $_state,
      $_nextAwardDay,
      $_nextLeftTime,
    });
    if (!this.bought?.get(money)) return state(TierState.NOT_BOUGHT, 1);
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
  /** True if the offer should be marked as recommended: until the player has bought a tier. */
  get f_tuijian(): boolean {
    return !this.bought?.size;
  }
}

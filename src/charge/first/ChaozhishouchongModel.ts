import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { RedId } from '../../home/red/RedId';
import { ChaozhishouchongEvent, type CZSCAwardInfo, TierState } from './ChaozhishouchongConst';
import type { ChaozhiShouchongDicCVO } from './tables';

const DAY = 86_400;

/** The offer for the first recharge: each of its tiers gives something on three days. */
export class ChaozhishouchongModel extends BaseModel_T {
  /** The claimed days of each tier. */
  declare private claimed: Map<number, number[]>;
  /** When each was bought; none before the server has told it. */
  declare private bought: Map<number, number> | null;
  /** The player has seen the offer since the client started, with whichever role. */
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

  // What the server tells. Rows that the table lacks are of another version, and nobody can claim them.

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

  // How far the player is

  f_awardInfo(money: number): readonly number[] {
    return this.claimed.get(money) ?? [];
  }
  /** The days of the server count, not those since the purchase: whoever buys late has it all at once. */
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
  /** The tab with which the screen opens. */
  f_getFirstCanAwardmoney(): number {
    return Math.max(
      0,
      this.tiers.findIndex((money) => this.f_isReady(money)),
    );
  }

  /** The icon glows. */
  get f_showAni(): boolean {
    return !this.$_haveEnter || this.f_allRed();
  }
  /** It is recommended until something has been bought. */
  get f_tuijian(): boolean {
    return !this.bought?.size;
  }
}

import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ChargeEvent } from '../purchase/ChargeConst';
import type { FundVIPInfo } from './records';
import type { DailyChargeCVO } from './tables';

/**
 * States of a gift. It is `OPEN` until the player has recharged enough. When the screen opens, the first gift with the
 * lowest state is selected.
 */
export const GiftState = { READY: 1, OPEN: 2, CLAIMED: 3 } as const;
/** Types of the VIP funds, each with the id of its red dot. */
const FUNDS = [
  [1, RedId.VIP_FUND],
  [2, RedId.VIP_FUND_2],
] as const;
/** Number of days for which a VIP fund has rewards. */
const FUND_DAYS = 30;

/** Gifts for today's recharges, and the VIP funds that the player has bought. */
export class DailyChargeModel extends BaseModel_T {
  /** Id of today's set of gifts. */
  declare private set: number;
  /** Ids of the gifts that have been claimed today. */
  declare private claimed: readonly number[];
  /** True if the player has opened the screen with the gifts since the client started. */
  declare private hasEntered: boolean | undefined;
  /** Type of the selected entry in the daily offers panel (`../offers`). */
  declare $_viewType: number;
  /** Index of the selected entry. */
  declare $_viewIndex: number;
  /** Types of the VIP funds that the player has bought. */
  declare $_fundVIPOpenList: readonly number[];
  /** State of each of these VIP funds, by type. */
  declare $_fundVipObject: Readonly<Record<number, FundVIPInfo | undefined>>;

  override f_init(): void {
    this.set = 0;
    this.claimed = [];
    this.hasEntered ??= false;
    this.$_viewType = 0;
    this.$_viewIndex = 0;
    this.$_fundVIPOpenList = [];
    this.$_fundVipObject = {};
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_LEVEL]);
    this.redsDependOn(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB]);
  }
  /** Call after changes, to update the red dots. */
  f_updateEvent(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    const funds = FUNDS.map(([type, red]) => [red, () => this.isFundRed(type)] as const);
    return { [RedId.DAILY_OFFERS]: () => this.f_red, ...Object.fromEntries(funds) };
  }

  f_initInfo(set: number, claimed: readonly number[]): void {
    this.set = set;
    this.claimed = claimed;
    this.change();
  }
  f_updateAward(gift: number): void {
    this.claimed = [...this.claimed, gift];
    this.change();
  }
  private change(): void {
    this.updateReds();
    this.raise(ActivityEvent.$_DAILY_CHARGE);
  }

  get f_curId(): number {
    return this.set;
  }
  get f_gifts(): DailyChargeCVO[] {
    return GameManager.cvo.f_getDailyCharge().f_getIdInfo(this.set);
  }
  /** Returns one of `GiftState`. */
  f_getGiftState(gift: number): number {
    const row = GameManager.cvo.f_getDailyCharge().f_getInfo(this.set, gift);
    if (!row || row.$_charge > models.f_getCharge().$_dailyGold) return GiftState.OPEN;
    return this.claimed.includes(gift) ? GiftState.CLAIMED : GiftState.READY;
  }
  /** True if a gift can be claimed. */
  get f_red(): boolean {
    return this.f_gifts.some(({ $_giftId }) => this.f_getGiftState($_giftId) === GiftState.READY);
  }
  /** True if the icon should glow. */
  get f_ani(): boolean {
    return this.f_red || !this.hasEntered;
  }
  get f_haveEnter(): boolean {
    return !!this.hasEntered;
  }
  set f_haveEnter(v: boolean) {
    this.hasEntered = v;
    models.red.f_setAni(RedId.DAILY_OFFERS, this.f_ani);
  }
  /** Returns the gift that is selected when the screen opens. */
  f_getFirstOpenGift(): number {
    const gifts = this.f_gifts.map(({ $_giftId }) => $_giftId);
    const [first = 0] = gifts.sort((a, b) => this.f_getGiftState(a) - this.f_getGiftState(b));
    return first;
  }
  /** True if the gifts are available today and have not all been claimed. */
  get f_showIcon(): boolean {
    const areAvailable = GameManager.cvo
      .f_getDailyCharge()
      .f_getAllInfo()
      .some(({ f_isOpen }) => f_isOpen);
    return areAvailable && this.f_gifts.some(({ $_giftId }) => this.f_getGiftState($_giftId) !== GiftState.CLAIMED);
  }

  // VIP funds

  f_updateFundVIP(open: readonly number[], funds: readonly FundVIPInfo[]): void {
    this.$_fundVIPOpenList = open;
    this.$_fundVipObject = Object.fromEntries(funds.map((fund) => [fund.$_type, fund]));
    this.f_repaint();
    this.raise(ChargeEvent.$_FUND_VIP_INFO);
  }
  /** True if the fund's reward for this day has been claimed. */
  f_getIsGet(type: number, day: number): boolean {
    return this.$_fundVIPOpenList.includes(type) && !!this.$_fundVipObject[type]?.$_getList.includes(day);
  }
  /** True if the fund's reward for today can be claimed. */
  private isFundRed(type: number): boolean {
    const fund = this.$_fundVipObject[type];
    return !!fund && fund.$_currentDay <= FUND_DAYS && !fund.$_getList.includes(fund.$_currentDay);
  }
}

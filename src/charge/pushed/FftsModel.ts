import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { runningRows } from '../../activity/framework/running';
import { GameConst } from '../../core/config/GameConst';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { FftsEvent } from './FftsConst';
import type { FftsResCVO } from './tables';

/** Value of a setting that has never been saved. */
const NOT_SAVED = '-1';

/**
 * Offers that suggest what the player should recharge next. They belong to a series, in which each offer is meant for
 * players whose total recharge is in a certain range. An offer is completed when the player has recharged enough; the
 * server decides that.
 */
export class FftsModel extends BaseModel_T {
  /** Ids of the completed offers, in ascending order. */
  declare $_idArr: readonly number[];
  /** True if a ring around the icon should draw attention to it. */
  declare $_isShow: boolean;
  /** Total recharge at the last update, in diamonds; undefined before the first one. */
  declare private lastTotal: number | undefined;

  override f_init(): void {
    this.$_idArr = [];
    this.$_isShow = false;
    this.lastTotal = undefined;
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_CHARGE_ALL, this.f_isCharge, this);
    EventFunManager.f_addFun(models.$_roleDispatcher, ActivityEvent.$_FUFEI_TUISONG, this.f_kuatian, this);
  }
  /** Redraws the icon, because another offer may be available from today on. */
  f_kuatian(): void {
    this.raise(FftsEvent.$_SHOWEFF);
  }
  /** Draws attention to the icon after a new level if the player has never opened an offer. */
  override f_newLevel(): void {
    const isUnseen = GameManager.$_save.f_getValue(SaveDataUtil.$_FFTS_LEVEL) === NOT_SAVED;
    if (this.$_isShow || !isUnseen || !this.f_isOpen()) return;
    this.$_isShow = true;
    this.raise(FftsEvent.$_SHOWEFF);
  }
  private f_isCharge(): void {
    const total = models.f_getCharge().f_chargeGold;
    // The first total arrives at login and does not mean that the player has recharged.
    if (this.lastTotal !== undefined && this.lastTotal !== total) this.$_isShow = this.f_isOpen();
    this.lastTotal = total;
    this.raise(FftsEvent.$_SHOWEFF);
  }
  /** Called when the player opens the window with the offer. The icon then no longer needs attention. */
  f_see(): void {
    GameManager.$_save.put(SaveDataUtil.$_FFTS_LEVEL, 1);
    this.$_isShow = false;
    this.raise(FftsEvent.$_SHOWEFF);
  }
  f_setIdArr(ids: readonly number[]): void {
    this.$_idArr = [...ids].sort((a, b) => a - b);
    this.raise(FftsEvent.$_INFO);
  }

  /** Ids of the running offer series, in ascending order. */
  f_getActIDArr(): number[] {
    const series = GameManager.cvo.f_getfufei().f_getAllInfo();
    const byServerDays = series.filter(({ $_timeType }) => $_timeType === GameConst.$_SERVER_TIME);
    return runningRows(byServerDays)
      .map(([{ $_pushid }]) => $_pushid)
      .sort((a, b) => a - b);
  }
  /** Offers of the first running series. */
  private get offers(): readonly FftsResCVO[] {
    const [series] = this.f_getActIDArr();
    return series === undefined ? [] : GameManager.cvo.f_getfufei().f_getSinglyResInfo(series);
  }
  private isCompleted({ $_onlyid }: FftsResCVO): boolean {
    return this.$_idArr.includes($_onlyid);
  }

  /** True if there is an offer for the player. */
  f_isOpen(): boolean {
    const { offers } = this;
    const last = offers.at(-1);
    return (
      !!last &&
      OpenCVO.f_isOpenOne(OpenCVO.$_FFTS) &&
      models.f_getCharge().f_chargeGold < last.$_scope[1] &&
      !offers.every((offer) => this.isCompleted(offer))
    );
  }
  /**
   * The offer that the player sees. As long as he has completed none, this is the first offer. Later, the search begins
   * with the offer for his total recharge and returns the first one that he has not completed.
   */
  get f_offer(): FftsResCVO | undefined {
    const { offers } = this;
    const gold = models.f_getCharge().f_chargeGold;
    if (!offers.some((offer) => this.isCompleted(offer))) return offers[0];
    for (const { $_scope, $_onlyid } of offers) {
      if (gold < $_scope[0] || gold >= $_scope[1]) continue;
      const next = offers.find((offer) => offer.$_onlyid >= $_onlyid && !this.isCompleted(offer));
      if (next) return next;
    }
    return offers[0];
  }
  /** Returns how many yuan the player must still recharge to reach the VIP level of the offer. */
  f_missing({ $_vip }: FftsResCVO): number {
    const needed = GameManager.cvo.f_getVip().f_getCVO($_vip)?.$_glod ?? 0;
    return Math.max(0, Math.floor((needed - models.f_getCharge().f_vipExp) / 10));
  }
}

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

/** Suggests the next recharge, depending on what the player has recharged so far. */
export class FftsModel extends BaseModel_T {
  /** Offers that the player has accepted, in ascending order. */
  declare $_idArr: readonly number[];
  /** True while the icon draws attention. */
  declare $_isShow: boolean;
  /** Total recharge as last reported, to detect a change. */
  declare private total: number | undefined;

  override f_init(): void {
    this.$_idArr = [];
    this.$_isShow = false;
    this.total = undefined;
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_CHARGE_ALL, this.f_isCharge, this);
  }
  /** Redraws the icon, because another offer may be available from today on. */
  override f_newDay(): void {
    this.raise(FftsEvent.$_SHOWEFF);
  }
  override f_newLevel(): void {
    const isUnseen = GameManager.$_save.f_getValue(SaveDataUtil.$_FFTS_LEVEL) === NOT_SAVED;
    if (!this.$_isShow && isUnseen) this.$_isShow = this.f_isOpen();
    this.raise(FftsEvent.$_SHOWEFF);
  }
  private f_isCharge(): void {
    const { total } = this;
    this.total = models.f_getCharge().f_chargeGold;
    // The total is also sent at login, which is not a change.
    if (total !== undefined && total !== this.total) this.$_isShow = this.f_isOpen();
    this.raise(FftsEvent.$_SHOWEFF);
  }
  /** Call when the player opens the offer. */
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
    const pushes = GameManager.cvo.f_getfufei().f_getAllInfo();
    const byDays = pushes.filter(({ $_timeType }) => $_timeType === GameConst.$_SERVER_TIME);
    return runningRows(byDays)
      .map(([{ $_pushid }]) => $_pushid)
      .sort((a, b) => a - b);
  }
  private get offers(): readonly FftsResCVO[] {
    const [push] = this.f_getActIDArr();
    return push === undefined ? [] : GameManager.cvo.f_getfufei().f_getSinglyResInfo(push);
  }
  private isAccepted({ $_onlyid }: FftsResCVO): boolean {
    return this.$_idArr.includes($_onlyid);
  }

  f_isOpen(): boolean {
    const { offers } = this;
    const last = offers.at(-1);
    return (
      !!last &&
      OpenCVO.f_isOpenOne(OpenCVO.$_FFTS) &&
      models.f_getCharge().f_chargeGold < last.$_scope[1] &&
      !offers.every((one) => this.isAccepted(one))
    );
  }
  /**
   * The offer that is shown. Until the player has accepted one, this is the first offer. Later it is the next one that
   * he has not accepted, beginning with the one for his total recharge.
   */
  get f_offer(): FftsResCVO | undefined {
    const { offers } = this;
    const gold = models.f_getCharge().f_chargeGold;
    if (!offers.some((one) => this.isAccepted(one))) return offers[0];
    for (const { $_scope, $_onlyid } of offers) {
      if (gold < $_scope[0] || gold >= $_scope[1]) continue;
      const found = offers.find((one) => one.$_onlyid >= $_onlyid && !this.isAccepted(one));
      if (found) return found;
    }
    return offers[0];
  }
  /** Returns the amount that is missing for the VIP level that the offer advertises. */
  f_missing({ $_vip }: FftsResCVO): number {
    const needed = GameManager.cvo.f_getVip().f_getCVO($_vip)?.$_glod ?? 0;
    return Math.max(0, Math.floor((needed - models.f_getCharge().f_vipExp) / 10));
  }
}

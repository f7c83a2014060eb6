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

/** What an absent setting reads as. */
const NEVER = '-1';

/** Suggests to the player what to recharge next, by what he has recharged so far. */
export class FftsModel extends BaseModel_T {
  /** The offers that he has followed, rising. */
  declare $_idArr: readonly number[];
  /** The icon wants to be seen. */
  declare $_isShow: boolean;
  /** All that he had recharged when that was last told. */
  declare private total: number | undefined;

  override f_init(): void {
    this.$_idArr = [];
    this.$_isShow = false;
    this.total = undefined;
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_CHARGE_ALL, this.f_isCharge, this);
  }
  /** Others may be offered from today on. */
  override f_newDay(): void {
    this.raise(FftsEvent.$_SHOWEFF);
  }
  override f_newLevel(): void {
    const isUnseen = GameManager.$_save.f_getValue(SaveDataUtil.$_FFTS_LEVEL) === NEVER;
    if (!this.$_isShow && isUnseen) this.$_isShow = this.f_isOpen();
    this.raise(FftsEvent.$_SHOWEFF);
  }
  private f_isCharge(): void {
    const { total } = this;
    this.total = models.f_getCharge().f_chargeGold;
    // The entry tells it, too.
    if (total !== undefined && total !== this.total) this.$_isShow = this.f_isOpen();
    this.raise(FftsEvent.$_SHOWEFF);
  }
  /** The player looks at the offer. */
  f_see(): void {
    GameManager.$_save.put(SaveDataUtil.$_FFTS_LEVEL, 1);
    this.$_isShow = false;
    this.raise(FftsEvent.$_SHOWEFF);
  }
  f_setIdArr(ids: readonly number[]): void {
    this.$_idArr = [...ids].sort((a, b) => a - b);
    this.raise(FftsEvent.$_INFO);
  }

  /** The pushes that run, by rising id. */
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
  private isFollowed({ $_onlyid }: FftsResCVO): boolean {
    return this.$_idArr.includes($_onlyid);
  }

  f_isOpen(): boolean {
    const { offers } = this;
    const last = offers.at(-1);
    return (
      !!last &&
      OpenCVO.f_isOpenOne(OpenCVO.$_FFTS) &&
      models.f_getCharge().f_chargeGold < last.$_scope[1] &&
      !offers.every((one) => this.isFollowed(one))
    );
  }
  /** The first that he has not followed, from the one for what he has recharged on. */
  get f_offer(): FftsResCVO | undefined {
    const { offers } = this;
    const gold = models.f_getCharge().f_chargeGold;
    if (!offers.some((one) => this.isFollowed(one))) return offers[0];
    for (const { $_scope, $_onlyid } of offers) {
      if (gold < $_scope[0] || gold >= $_scope[1]) continue;
      const found = offers.find((one) => one.$_onlyid >= $_onlyid && !this.isFollowed(one));
      if (found) return found;
    }
    return offers[0];
  }
  /** What is still to be paid until the VIP level at which an offer aims. */
  f_missing({ $_vip }: FftsResCVO): number {
    const needed = GameManager.cvo.f_getVip().f_getCVO($_vip)?.$_glod ?? 0;
    return Math.max(0, Math.floor((needed - models.f_getCharge().f_vipExp) / 10));
  }
}

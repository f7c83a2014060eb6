import { pay } from '../../../charge/purchase/buyButton';
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import type { XslgData } from './messages';
import type { XslgCVO } from './tables';
import { XslgEvent } from './XslgConst';

/**
 * A group of packs that is available for some days. The player can buy them one by one or all at once. Some days after
 * the purchase, he can claim up to two follow-up rewards for each pack.
 */
export class XslgModel extends BaseModel_T {
  /** The player's state for each pack, by id. */
  declare $_dataMap: Map<number, XslgData>;
  /** True if today's free reward has been claimed. */
  declare $_dayGetEdBoo: boolean;
  /** The running group. Its number can be 0. */
  declare $_nowGroupId: number;
  /** End of the running group in server seconds; 0 if no group is running. */
  declare $_endTime: number;

  override f_init(): void {
    this.$_dataMap = new Map();
    this.$_dayGetEdBoo = false;
    this.$_nowGroupId = 0;
    this.$_endTime = 0;
  }

  // Server data

  /** Replaces all packs. */
  f_updateAll(packs: readonly XslgData[], isDayTaken: boolean, group: number, end: number): void {
    this.$_dataMap.clear();
    this.f_updateOne(packs, isDayTaken, group, end);
  }
  /** Updates the given packs and keeps all others. */
  f_updateOne(packs: readonly XslgData[], isDayTaken: boolean, group: number, end: number): void {
    for (const pack of packs) this.$_dataMap.set(pack.id, pack);
    this.$_nowGroupId = group;
    this.$_endTime = end;
    this.f_changeDayGetBoo(isDayTaken);
  }
  /** Marks a follow-up reward of a pack as claimed. `nth` is 1 or 2. */
  f_changeReward(id: number, nth: number): void {
    const pack = this.$_dataMap.get(id);
    if (!pack || pack.$_getEdList.includes(nth)) return;
    pack.$_getEdList.push(nth);
    this.changed();
  }
  f_changeDayGetBoo(isTaken: boolean): void {
    this.$_dayGetEdBoo = isTaken;
    this.changed();
  }
  private changed(): void {
    models.red.f_follow(this);
    // The group may have changed, so update the icons and tabs, too.
    this.updateReds();
    this.raise(XslgEvent.$_XSLG_UPDATE);
  }

  // Pack group

  private get table() {
    return GameManager.cvo.f_getXslg();
  }
  /** The single packs of the running group. */
  get f_packs(): XslgCVO[] {
    return this.table.f_getCVOList(this.$_nowGroupId).flatMap((id) => this.table.f_getCVO(id) ?? []);
  }
  /** The row for buying all packs of the group at once. */
  get f_all(): XslgCVO | undefined {
    return this.table.f_getAllCVO(this.$_nowGroupId);
  }
  f_isBought({ id }: XslgCVO): boolean {
    return !!this.$_dataMap.get(id)?.$_isBuy;
  }
  /** True if the player can still buy all packs at once, because he has not bought any of them. */
  f_canBuyAll(): boolean {
    return !this.f_isBuyAll() && !this.f_packs.some((pack) => this.f_isBought(pack));
  }
  /** True if the player has bought all packs at once. */
  f_isBuyAll(): boolean {
    return !!this.f_all && this.f_isBought(this.f_all);
  }
  f_isShowIcon(): boolean {
    return this.$_endTime > serverSeconds();
  }
  get f_runs(): Run[] {
    return this.f_isShowIcon() ? [{ id: this.$_nowGroupId, end: this.$_endTime }] : [];
  }
  f_moneyBuy(id: number): void {
    pay(this.table.f_getCVO(id));
  }

  override get reds(): Reds {
    const canClaim = ({ id }: XslgCVO) => !!this.$_dataMap.get(id)?.f_canGet;
    return { [RedId.PACK_GROUP]: () => this.f_isShowIcon() && (!this.$_dayGetEdBoo || this.f_packs.some(canClaim)) };
  }
}

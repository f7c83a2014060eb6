import { ActivityConst } from '../../activity/framework/ActivityConst';
import type { Run } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { events } from '../../framework/events';
import { RedId } from '../../home/red/RedId';
import { ChargeEvent } from '../purchase/ChargeConst';
import type { ZhuanshiKhLossCVO } from './tables';

const { $_PANEL_FULI, $_PANEL_TITLE, $_PANEL_TITLE2 } = ActivityConst;

export const ZhuanshiKhEvent = events('$_UPD_INFO', '$_ZHUAN_GAIN');

/** The diamond carnival. Each spin requires that the player has recharged a certain amount on the same day. */
export class ZhuanshiKhModel extends BaseModel_T {
  /** Id of the running carnival; 0 if none is running. */
  declare $_actId: number;
  /** Number of spins used. */
  declare $_count: number;
  /** End in server seconds. */
  declare $_endTs: number;
  /** Diamonds won by the last spin; 0 after the view has taken them. */
  declare $_addGold: number;
  /** True from the login until the player opens the page. */
  declare $_isFirstLogin: boolean;

  override f_init(): void {
    this.$_actId = 0;
    this.$_count = 0;
    this.$_endTs = 0;
    this.$_addGold = 0;
    this.$_isFirstLogin = true;
    this.redsDependOn(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB]);
  }
  override get reds(): Reds {
    const isRed = (hub: number) => () => this.f_isCheckViewIndex(hub) && (this.$_isFirstLogin || this.f_hasCount);
    return {
      [RedId.CARNIVAL]: isRed($_PANEL_FULI),
      [RedId.CARNIVAL_2]: isRed($_PANEL_TITLE),
      [RedId.CARNIVAL_3]: isRed($_PANEL_TITLE2),
    };
  }
  f_invalidRed(): void {
    this.updateReds();
  }

  f_setInfo(activity: number, count: number, end: number): void {
    this.$_actId = activity;
    this.$_count = count;
    this.$_endTs = end;
    this.updateReds();
    this.raise(ZhuanshiKhEvent.$_UPD_INFO);
  }
  f_setPrize(activity: number, count: number, gold: number): void {
    this.$_actId = activity;
    this.$_count = count;
    this.$_addGold = gold;
    this.updateReds();
    this.raise(ZhuanshiKhEvent.$_ZHUAN_GAIN);
  }
  /** Returns the diamonds won by the last spin, and sets them to 0. */
  f_takePrize(): number {
    const { $_addGold } = this;
    this.$_addGold = 0;
    return $_addGold;
  }

  private get table() {
    return GameManager.cvo.f_getZhuanshiKh();
  }
  get f_runs(): Run[] {
    return this.$_actId ? [{ id: this.$_actId, at: this.table.f_getInfo(this.$_actId), end: this.$_endTs }] : [];
  }
  /** True if this activity hub contains the page of the running carnival. */
  f_isCheckViewIndex(hub: number): boolean {
    return !!this.$_actId && this.table.f_getInfo(this.$_actId) === hub;
  }
  /** Returns a spin. `n` is 1-based. */
  f_spin(n: number): ZhuanshiKhLossCVO | undefined {
    return this.table.f_getLoss(this.$_actId, n);
  }
  /** The next spin; undefined if all have been used. */
  get f_next(): ZhuanshiKhLossCVO | undefined {
    return this.f_spin(this.$_count + 1);
  }
  /** Cost of the next spin, or of the last one if none is left. */
  get f_loss() {
    return (this.f_next ?? this.table.f_getLastLoss(this.$_actId))?.$_loss ?? [];
  }
  /** True if today's recharges have unlocked at least one of the remaining spins. */
  get f_hasCount(): boolean {
    const { $_dailyGold } = models.f_getCharge();
    for (let n = this.$_count + 1; ; n++) {
      const spin = this.f_spin(n);
      if (!spin || spin.$_chargeGold <= $_dailyGold) return !!spin;
    }
  }
  /** Number of spins that today's recharges have unlocked, and the first locked spin, if there is one. */
  get f_unlocked(): { count: number; locked?: ZhuanshiKhLossCVO } {
    const { $_dailyGold } = models.f_getCharge();
    for (let n = 1; ; n++) {
      const spin = this.f_spin(n);
      if (!spin || spin.$_chargeGold > $_dailyGold) return { count: n - 1, locked: spin };
    }
  }
}

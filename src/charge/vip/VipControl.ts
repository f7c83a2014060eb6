/*
 * Works out the idle income at a checkpoint, raised by the bonuses of pets and VIP level. The
 * `Per` methods return rates, and the others apply them to the checkpoint's amounts. Nothing is
 * stored, so each call uses the current level and pets.
 */
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { CheckPointCVO } from '../../scene/campaign/tables';
import type { VipPrivilegeCVO } from './tables';

/** Adds the bonuses of the VIP level and the pets to the idle income. */
export class VipControl extends BaseControl_T {
  /**
   * Undefined if the table has no row for the level; the VIP bonus then counts as 0.
   */
  private get row(): VipPrivilegeCVO | undefined {
    return GameManager.cvo.f_getVipPrivilege().f_getCVO(models.f_getVip().lv);
  }
  private get pets() {
    return models.f_getPetDress();
  }

  // Bonuses per 10,000

  f_addVipExpPer(): number {
    // The rates are added before they are applied. Pets with 1,000 and VIP with 500 give 1,500, so
    // 101 exp become 116.15, rounded up to 117.
    return (this.pets?.f_getAddExp() ?? 0) + (this.row?.$_hookExp ?? 0);
  }
  f_addVipMoneyPer(): number {
    return (this.pets?.f_getAddMoney() ?? 0) + (this.row?.$_hookCoin ?? 0);
  }
  f_addVipQingbaoPer(): number {
    return (this.pets?.f_getAddQinbao() ?? 0) + (this.row?.$_hookQb ?? 0);
  }
  /**
   * Only pets raise this income and the hero experience; the VIP level adds nothing.
   */
  f_addVipRewardCoinPer(): number {
    return this.pets?.f_getAddReward() ?? 0;
  }
  f_addVipHeroExpPer(): number {
    return this.pets?.f_getAddHeroExp() ?? 0;
  }

  // Income at a checkpoint, including the bonus

  f_addVipExp({ exp }: CheckPointCVO): number {
    return increase(exp, this.f_addVipExpPer());
  }
  f_addVipMoney({ $_money }: CheckPointCVO): number {
    return increase($_money, this.f_addVipMoneyPer());
  }
  f_addVipQingbao({ $_qingbao }: CheckPointCVO): number {
    return increase($_qingbao, this.f_addVipQingbaoPer());
  }
  f_addVipRewardCoin({ $_rewardCoin }: CheckPointCVO): number {
    return increase($_rewardCoin, this.f_addVipRewardCoinPer());
  }
  f_addVipHeroExp({ $_heroExp }: CheckPointCVO): number {
    return increase($_heroExp, this.f_addVipHeroExpPer());
  }
}

/** Returns the amount increased by a rate per 10,000, rounded up. */
const increase = (amount: number, rate: number) => Math.ceil(amount + (amount * rate) / FULL_RATE);

import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { CheckPointCVO } from '../../scene/campaign/tables';
import type { VipPrivilegeCVO } from './tables';

/** Calculates idle income including the bonuses of the VIP level and the pets. Bonuses are in parts per 10,000. */
export class VipControl extends BaseControl_T {
  private get row(): VipPrivilegeCVO | undefined {
    return GameManager.cvo.f_getVipPrivilege().f_getCVO(models.f_getVip().lv);
  }
  private get pets() {
    return models.f_getPetDress();
  }

  f_addVipExpPer(): number {
    return (this.pets?.f_getAddExp() ?? 0) + (this.row?.$_hookExp ?? 0);
  }
  f_addVipMoneyPer(): number {
    return (this.pets?.f_getAddMoney() ?? 0) + (this.row?.$_hookCoin ?? 0);
  }
  f_addVipQingbaoPer(): number {
    return (this.pets?.f_getAddQinbao() ?? 0) + (this.row?.$_hookQb ?? 0);
  }
  f_addVipRewardCoinPer(): number {
    return this.pets?.f_getAddReward() ?? 0;
  }
  f_addVipHeroExpPer(): number {
    return this.pets?.f_getAddHeroExp() ?? 0;
  }

  f_addVipExp({ exp }: CheckPointCVO): number {
    return more(exp, this.f_addVipExpPer());
  }
  f_addVipMoney({ $_money }: CheckPointCVO): number {
    return more($_money, this.f_addVipMoneyPer());
  }
  f_addVipQingbao({ $_qingbao }: CheckPointCVO): number {
    return more($_qingbao, this.f_addVipQingbaoPer());
  }
  f_addVipRewardCoin({ $_rewardCoin }: CheckPointCVO): number {
    return more($_rewardCoin, this.f_addVipRewardCoinPer());
  }
  f_addVipHeroExp({ $_heroExp }: CheckPointCVO): number {
    return more($_heroExp, this.f_addVipHeroExpPer());
  }
}

const more = (amount: number, per: number) => Math.ceil(amount + (amount * per) / 10_000);

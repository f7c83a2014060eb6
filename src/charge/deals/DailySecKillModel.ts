import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ChargeEvent } from '../purchase/ChargeConst';
import { DailyChargeEvent, DailySecKillCond } from './DailySecKillConst';
import type { DailySecKillTimeInfo } from './messages';
import type { DailySecKillCVO } from './tables';

// Keys of `DailySecKillTimeInfo.$_status`
const SIGN_DAYS = 1;
const CHARGE_DAYS = 3;

/** A deal and the player's state for it. */
export interface DailySecKillItemInfo {
  $_cvo: DailySecKillCVO;
  $_actid: number;
  // Whether the player meets each condition of the deal
  $_cond1: boolean;
  $_cond2: boolean;
  $_cond3: boolean;
  /** True if the player meets all three conditions. */
  $_isCanGet: boolean;
  /** True if the deal has been bought. */
  $_isOver: boolean;
  /** Number of days on which the player has recharged. */
  $_chargeday: number;
  /** True if recharging today would complete the required number of days. */
  $_extracond: boolean;
}

/** Flash deals for diamonds. Each can be bought once per activity. */
export class DailySecKillModel extends BaseModel_T {
  /** Activities that were running when the server sent the list. */
  declare $_actArr: readonly DailySecKillTimeInfo[];
  /** True if the player has opened the deals since the login. */
  declare private hasSeen: boolean;

  override f_init(): void {
    this.$_actArr = [];
    this.hasSeen = false;
    this.redsDependOn(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB]);
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_VIP]);
  }
  override get reds(): Reds {
    return { [RedId.FLASH_DEALS]: () => this.f_getActIDArr().some((id) => !this.$_isRed || this.f_updateRedPoint(id)) };
  }

  /**
   * True if the player has opened the deals since the login. Until then, the red dot is visible even if he does not
   * meet the conditions of any deal.
   */
  get $_isRed(): boolean {
    return !!this.hasSeen;
  }
  set $_isRed(v: boolean) {
    if (v === this.hasSeen) return;
    this.hasSeen = v;
    this.updateReds();
  }

  f_setInfo(all: readonly DailySecKillTimeInfo[]): void {
    // Ignore activities that are not in the table, because they have no deals.
    this.$_actArr = all.filter(({ id }) => GameManager.cvo.f_getDailySeckill().f_getresInfo(id));
    this.updateReds();
    this.raise(DailyChargeEvent.$_SECKILL_INFO);
  }

  f_getAct(activity: number): DailySecKillTimeInfo | undefined {
    return this.$_actArr.find(({ id }) => id === activity);
  }
  /** Returns the ids of the running activities, or an empty list if all their deals have been bought. */
  f_getActIDArr(): number[] {
    const now = serverSeconds();
    const ids = this.$_actArr.filter(({ $_endtime }) => $_endtime > now).map(({ id }) => id);
    return ids.some((id) => this.f_showSecKillIcon(id)) ? ids : [];
  }
  /** True if the activity has deals that the player has not bought. */
  f_showSecKillIcon(activity: number): boolean {
    const act = this.f_getAct(activity);
    return !!act && act.$_award.length < GameManager.cvo.f_getDailySeckill().f_getInfo(act.$_groupid).length;
  }
  /** Returns the end of the activity in server seconds, which can be in the past; 0 if it is unknown. */
  f_getTime(activity: number): number {
    return this.f_getAct(activity)?.$_endtime ?? 0;
  }
  /** True if the player can buy a deal of the activity. */
  f_updateRedPoint(activity: number): boolean {
    const group = this.f_getAct(activity)?.$_groupid ?? 0;
    return this.f_getDeals(activity, group).some(({ $_isCanGet, $_isOver }) => $_isCanGet && !$_isOver);
  }
  /** True if the icon of the daily offers should show. */
  get f_showIcon(): boolean {
    return this.f_getActIDArr().length > 0 || models.f_getDailyCharge().f_showIcon;
  }

  /** Returns the deals of a group. Those that the player can buy come first, and those that he has bought come last. */
  f_getDeals(activity: number, group: number): DailySecKillItemInfo[] {
    const act = this.f_getAct(activity);
    const [signDays, chargeDays] = [SIGN_DAYS, CHARGE_DAYS].map((key) => act?.$_status.get(key) ?? 0);
    const { $_dailyGold } = models.f_getCharge();
    const currentValues: Readonly<Record<string, number | undefined>> = {
      [DailySecKillCond.$_VIP]: models.f_getVip().lv,
      [DailySecKillCond.$_SIGNDAY]: signDays,
      [DailySecKillCond.$_CHARGEDAY]: chargeDays,
      [DailySecKillCond.$_CHARGE]: $_dailyGold,
    };
    const isMet = ({ kind, value }: DailySecKillCVO['$_cond1'], ...kinds: string[]) =>
      !kind || (kinds.includes(kind) && (currentValues[kind] ?? 0) >= value);
    const deals = GameManager.cvo.f_getDailySeckill().f_getInfo(group);
    const all = deals.map(($_cvo): DailySecKillItemInfo => {
      const $_cond1 = isMet($_cvo.$_cond1, DailySecKillCond.$_VIP);
      const $_cond2 = isMet($_cvo.$_cond2, DailySecKillCond.$_SIGNDAY, DailySecKillCond.$_CHARGEDAY);
      const $_cond3 = isMet($_cvo.$_cond3, DailySecKillCond.$_CHARGE);
      return {
        $_cvo,
        $_actid: activity,
        $_cond1,
        $_cond2,
        $_cond3,
        $_isCanGet: $_cond1 && $_cond2 && $_cond3,
        $_isOver: !!act?.$_award.includes($_cvo.id),
        $_chargeday: chargeDays,
        $_extracond: chargeDays + 1 >= $_cvo.$_cond2.value && $_dailyGold <= 0,
      };
    });
    const rank = ({ $_isCanGet, $_isOver }: DailySecKillItemInfo) => ($_isOver ? 2 : $_isCanGet ? 0 : 1);
    return all.sort((a, b) => rank(a) - rank(b));
  }
}

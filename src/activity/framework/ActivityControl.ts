import { ZhuanshiKhZhuanGainCMD } from '../../charge/carnival/messages';
import { DailyChargeAwardCMD } from '../../charge/daily/messages';
import { AccRechargeAwardCMD } from '../../charge/sums/messages';
import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { FundWelfareRewardCMD } from '../../home/push/messages';
import { BabyBossCreateRewardCMD, BabyBossRewardCMD } from '../../pve/babyboss/messages';
import { BraveBuyLvCMD, BraveGetRewardCMD, BraveGetTaskCMD } from '../../tasks/pass/messages';
import { SevenDayLoginAwardCMD } from '../../tasks/sevenlogin/messages';
import { ShiwanYuanbaoCMD } from '../events/logindays/messages';
import { LjhlCMD } from '../events/rechargedays/messages';
import { WeekendRewardGetRewardCMD } from '../events/weekend/messages';
import { XslgDailyCMD, XslgGetCMD } from '../packs/groups/messages';
import { TriShopBuyCMD } from '../packs/triggered/messages';

/** Sends the requests of several activities to the server. Most of them claim a reward. */
export class ActivityControl extends BaseControl_T {
  f_sevenLoginAward(day: number): void {
    send(SevenDayLoginAwardCMD, { id: day });
  }
  /** Claims the free reward of the growth fund. */
  f_sendFundWelfare(): void {
    send(FundWelfareRewardCMD);
  }

  /** Claims a gift for today's recharges. */
  f_dailyChargeAward(gift: number): void {
    send(DailyChargeAwardCMD, { $_gift: gift });
  }
  /** Claims a gift for the recharges made while the activity is running. */
  f_accRechargeAward(activity: number, gift: number): void {
    send(AccRechargeAwardCMD, { $_actId: activity, $_giftId: gift });
  }
  /** Buys a spin in the diamond carnival. */
  f_zhuanshiKfGain(activity: number): void {
    send(ZhuanshiKhZhuanGainCMD, { $_actId: activity });
  }

  // Gifts for login days, recharge days and weekends

  f_shiwanyuanbaoAward(days: number): void {
    send(ShiwanYuanbaoCMD, { id: days });
  }
  f_ljhlAward(days: number): void {
    send(LjhlCMD, { id: days });
  }
  /** Claims a weekend bag. */
  f_getWeekendReward(id: number): void {
    send(WeekendRewardGetRewardCMD, { id });
  }

  // Ladders of treasure bosses

  /** Claims the reward for beating a level of the recurring ladder. */
  f_babyBossReward(id: number): void {
    sendReliably(BabyBossRewardCMD, { id });
  }
  /** The same as `f_babyBossReward`, for the ladder for new roles. */
  f_babyBossCreateReward(id: number): void {
    sendReliably(BabyBossCreateRewardCMD, { id });
  }

  // Pack groups

  /** Claims the first or second (`nth`) reward that a pack brings some days after its purchase. */
  f_xslgGetReward(id: number, nth: number): void {
    send(XslgGetCMD, { id, idx: nth });
  }
  /** Claims the free daily reward. */
  f_xslgDailyReward(): void {
    send(XslgDailyCMD);
  }

  /** Buys an offer that the server has made to this player. */
  f_triShopBuy(id: number): void {
    send(TriShopBuyCMD, { id });
  }

  // Battle pass

  /** Claims the experience of a task. */
  f_getBraveTask(id: number): void {
    send(BraveGetTaskCMD, { id });
  }
  /** Claims the rewards of a level. */
  f_getBraveReward(level: number): void {
    send(BraveGetRewardCMD, { id: level });
  }
  /** Buys `count` levels. */
  f_buyBraveLv(count: number): void {
    send(BraveBuyLvCMD, { lv: count });
  }
}

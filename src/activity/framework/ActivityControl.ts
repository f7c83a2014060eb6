import { ZhuanshiKhZhuanGainCMD } from '../../charge/carnival/messages';
import { DailyChargeAwardCMD } from '../../charge/daily/messages';
import { AccRechargeAwardCMD } from '../../charge/sums/messages';
import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { FundWelfareRewardCMD } from '../../home/push/messages';
import { BraveBuyLvCMD, BraveGetRewardCMD, BraveGetTaskCMD } from '../../tasks/pass/messages';
import { SevenDayLoginAwardCMD } from '../../tasks/sevenlogin/messages';
import { ShiwanYuanbaoCMD } from '../events/logindays/messages';
import { LjhlCMD } from '../events/rechargedays/messages';
import { WeekendRewardGetRewardCMD } from '../events/weekend/messages';
import { XslgDailyCMD, XslgGetCMD } from '../packs/groups/messages';
import { TriShopBuyCMD } from '../packs/triggered/messages';

/** Claims the rewards of timed activities. */
export class ActivityControl extends BaseControl_T {
  f_sevenLoginAward(day: number): void {
    send(SevenDayLoginAwardCMD, { id: day });
  }
  /** What the growth fund gives for free. */
  f_sendFundWelfare(): void {
    send(FundWelfareRewardCMD);
  }

  /** A gift for what is recharged today. */
  f_dailyChargeAward(gift: number): void {
    send(DailyChargeAwardCMD, { $_gift: gift });
  }
  /** A gift for what is recharged while an activity runs. */
  f_accRechargeAward(activity: number, gift: number): void {
    send(AccRechargeAwardCMD, { $_actId: activity, $_giftId: gift });
  }
  /** A spin of the diamond carnival. */
  f_zhuanshiKfGain(activity: number): void {
    send(ZhuanshiKhZhuanGainCMD, { $_actId: activity });
  }

  // Gifts for login days, for recharge days and for weekends

  f_shiwanyuanbaoAward(days: number): void {
    send(ShiwanYuanbaoCMD, { id: days });
  }
  f_ljhlAward(days: number): void {
    send(LjhlCMD, { id: days });
  }
  f_getWeekendReward(id: number): void {
    send(WeekendRewardGetRewardCMD, { id });
  }

  // Pack groups: a reward that follows a pack, and that of the day

  f_xslgGetReward(id: number, nth: number): void {
    send(XslgGetCMD, { id, idx: nth });
  }
  f_xslgDailyReward(): void {
    send(XslgDailyCMD);
  }

  /** An offer that the server has made. */
  f_triShopBuy(id: number): void {
    send(TriShopBuyCMD, { id });
  }

  // The battle pass

  f_getBraveTask(id: number): void {
    send(BraveGetTaskCMD, { id });
  }
  f_getBraveReward(level: number): void {
    send(BraveGetRewardCMD, { id: level });
  }
  /** So many levels. */
  f_buyBraveLv(count: number): void {
    send(BraveBuyLvCMD, { lv: count });
  }
}

import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { FundWelfareRewardCMD } from '../../home/push/messages';
import { BraveBuyLvCMD, BraveGetRewardCMD, BraveGetTaskCMD } from '../../tasks/pass/messages';
import { SevenDayLoginAwardCMD } from '../../tasks/sevenlogin/messages';

/** Claims the rewards of timed activities. */
export class ActivityControl extends BaseControl_T {
  f_sevenLoginAward(day: number): void {
    send(SevenDayLoginAwardCMD, { id: day });
  }
  /** What the growth fund gives for free. */
  f_sendFundWelfare(): void {
    send(FundWelfareRewardCMD);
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

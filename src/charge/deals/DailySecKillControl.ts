import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { DailySecKillBuyCMD, DailySecKillInfoCMD } from './messages';

/** Requests the flash deals and buys them. */
export class DailySecKillControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_info();
  }
  f_info(): void {
    send(DailySecKillInfoCMD);
  }
  f_buy(activity: number, deal: number): void {
    send(DailySecKillBuyCMD, { $_actid: activity, id: deal });
  }
}

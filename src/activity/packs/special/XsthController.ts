import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { XsthBuyCMD, XsthBuyInfoCMD, XsthCMD } from './messages';

export class XsthController extends BaseControl_T {
  override f_onLogin(): void {
    this.f_xsthInfo();
    this.f_xsthInfo1();
  }
  /** Requests the purchase counts of the packs for real money. */
  f_xsthInfo(): void {
    send(XsthCMD);
  }
  /** Requests the purchase counts of the packs for diamonds. */
  f_xsthInfo1(): void {
    send(XsthBuyInfoCMD);
  }
  /** Buys a pack for diamonds. */
  f_xsthBuy(id: number): void {
    send(XsthBuyCMD, { id });
  }
}

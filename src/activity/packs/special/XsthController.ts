import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { XsthBuyCMD, XsthBuyInfoCMD, XsthCMD } from './messages';

export class XsthController extends BaseControl_T {
  /** Requests the purchase counts of the money packs. */
  f_xsthInfo(): void {
    send(XsthCMD);
  }
  /** Requests the purchase counts of the diamond packs. */
  f_xsthInfo1(): void {
    send(XsthBuyInfoCMD);
  }
  /** Buys a diamond pack. */
  f_xsthBuy(id: number): void {
    send(XsthBuyCMD, { id });
  }
}

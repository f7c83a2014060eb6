import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { FkgwcBuyCMD, FkgwcCMD } from './messages';

export class FkgwcControl extends BaseControl_T {
  /** Sets the amount of an item in the cart (the total, not a difference). */
  f_sendPutInfo(id: number, amount: number): void {
    send(FkgwcCMD, { id, $_num: amount });
  }
  f_sendBuy(): void {
    send(FkgwcBuyCMD);
  }
}

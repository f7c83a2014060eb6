import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { FkgwcBuyCMD, FkgwcCMD } from './messages';

export class FkgwcControl extends BaseControl_T {
  /** So many in all, not so many more. False when it could not be sent. */
  f_sendPutInfo(id: number, amount: number): boolean {
    return send(FkgwcCMD, { id, $_num: amount });
  }
  f_sendBuy(): void {
    send(FkgwcBuyCMD);
  }
}

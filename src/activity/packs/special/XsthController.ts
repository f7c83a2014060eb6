import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { XsthBuyCMD, XsthBuyInfoCMD, XsthCMD } from './messages';

export class XsthController extends BaseControl_T {
  f_xsthInfo(): void {
    send(XsthCMD);
  }
  f_xsthInfo1(): void {
    send(XsthBuyInfoCMD);
  }
  f_xsthBuy(id: number): void {
    send(XsthBuyCMD, { id });
  }
}

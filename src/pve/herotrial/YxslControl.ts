import { send } from '../../core/net/message';
import { surely } from '../../core/net/untold';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { YxslBuyCMD, YxslHurtInfoCMD } from './messages';

export class YxslControl extends BaseControl_T {
  /** The last fight has ended with so much damage. */
  f_YxslHurtInfo(id: number, $_hurt: number): void {
    surely(YxslHurtInfoCMD, { id, $_hurt });
  }
  f_YxslBuy(id: number): void {
    send(YxslBuyCMD, { id });
  }
}

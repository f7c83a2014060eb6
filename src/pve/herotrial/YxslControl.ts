import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { YxslBuyCMD, YxslHurtInfoCMD } from './messages';

/** Requests of the hero trials. */
export class YxslControl extends BaseControl_T {
  /** Reports the damage of a fight. */
  f_YxslHurtInfo(id: number, $_hurt: number): void {
    sendReliably(YxslHurtInfoCMD, { id, $_hurt });
  }
  /** Buys an attempt. */
  f_YxslBuy(id: number): void {
    send(YxslBuyCMD, { id });
  }
}

import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { XjhlCMD } from './messages';

export class XjhlControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_info();
  }
  /** Requests the packs that the player has bought. */
  f_info(): void {
    send(XjhlCMD);
  }
}

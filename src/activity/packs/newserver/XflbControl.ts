import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { XflbInfoCMD } from './messages';

export class XflbControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_XflbInfo();
  }
  /** Requests the packs that are on sale. */
  f_XflbInfo(): void {
    send(XflbInfoCMD);
  }
}

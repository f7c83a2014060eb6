import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { DxlbAllInfoCMD } from './messages';

export class DxlbControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_info();
  }
  /** Requests all offers. */
  f_info(): void {
    send(DxlbAllInfoCMD);
  }
}

/*
 * Asks the server for the purchase counts at login, and again whenever `f_info` is called.
 */
import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { SzlbInfoCMD } from './messages';

export class SzlbControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_info();
  }
  /** Requests the purchase counts. */
  f_info(): void {
    send(SzlbInfoCMD);
  }
}

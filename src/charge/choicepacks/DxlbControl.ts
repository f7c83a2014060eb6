import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { DxlbAllInfoCMD } from './messages';

export class DxlbControl extends BaseControl_T {
  /** Requests all offers. */
  f_info(): void {
    send(DxlbAllInfoCMD);
  }
}

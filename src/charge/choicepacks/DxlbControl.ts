import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { DxlbAllInfoCMD } from './messages';

export class DxlbControl extends BaseControl_T {
  /** Asks for all offers. */
  f_info(): void {
    send(DxlbAllInfoCMD);
  }
}

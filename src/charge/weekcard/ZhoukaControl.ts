import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { ZhoukaGetCMD } from './messages';

export class ZhoukaControl extends BaseControl_T {
  /** Claims today's reward of the player's card. */
  f_getzhoukaInfo(): void {
    send(ZhoukaGetCMD);
  }
}

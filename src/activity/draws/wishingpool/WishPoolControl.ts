/*
 * Sends the pool's requests and returns nothing: the state and the results of wishes reach the
 * model later, through `f_onAnswer` in `messages.ts`.
 */
import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { WishPoolBoxCMD, WishPoolDoCMD, WishPoolInfoCMD } from './messages';

export class WishPoolControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_sendInfo();
  }
  f_sendInfo(): void {
    send(WishPoolInfoCMD);
  }
  do(count = 1): void {
    send(WishPoolDoCMD, { $_count: count });
  }
  /** Claims a box. */
  f_getStateAward(box: number): void {
    send(WishPoolBoxCMD, { id: box });
  }
}

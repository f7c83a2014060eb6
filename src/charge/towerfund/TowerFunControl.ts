/*
 * Sends the claim for a reward unchecked; the page tests floor and purchase before calling it.
 */
import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { TowerFunCMD } from './messages';

export class TowerFunControl extends BaseControl_T {
  /** Claims a reward. */
  f_info(id: number): void {
    send(TowerFunCMD, { $_id: id });
  }
}

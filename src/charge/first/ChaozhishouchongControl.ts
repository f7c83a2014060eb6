import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { ChaozhishouchongAwardCMD } from './messages';

export class ChaozhishouchongControl extends BaseControl_T {
  /** Claims what a tier gives on a day. */
  f_award(id: number): void {
    send(ChaozhishouchongAwardCMD, { id });
  }
}

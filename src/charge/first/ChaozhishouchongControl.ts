import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { ChaozhishouchongAwardCMD } from './messages';

export class ChaozhishouchongControl extends BaseControl_T {
  /** Claims the reward for one day of a tier. `id` is the id of the table row with this reward. */
  f_award(id: number): void {
    send(ChaozhishouchongAwardCMD, { id });
  }
}

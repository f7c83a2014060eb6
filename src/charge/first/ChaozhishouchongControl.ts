import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { ChaozhishouchongAwardCMD } from './messages';

export class ChaozhishouchongControl extends BaseControl_T {
  /** Claims the reward in the table row with this id. There is one row for each day and required amount. */
  f_award(id: number): void {
    send(ChaozhishouchongAwardCMD, { id });
  }
}

import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { ChaozhishouchongAwardCMD } from './messages';

export class ChaozhishouchongControl extends BaseControl_T {
  /** Claims the reward of a row, which is a day of a tier. */
  f_award(id: number): void {
    send(ChaozhishouchongAwardCMD, { id });
  }
}

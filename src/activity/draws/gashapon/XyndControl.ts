import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { XyndChooseCMD, XyndTurnCMD } from './messages';

export class XyndControl extends BaseControl_T {
  /** Chooses an award as the grand prize. */
  f_eggChoose(award: number): void {
    send(XyndChooseCMD, { $_chooseid: award });
  }
  /** Draws once. */
  f_ehhTurn(): void {
    send(XyndTurnCMD);
  }
}

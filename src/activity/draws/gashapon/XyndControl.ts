import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { XyndChooseCMD, XyndTurnCMD } from './messages';

export class XyndControl extends BaseControl_T {
  f_eggChoose(award: number): void {
    send(XyndChooseCMD, { $_chooseid: award });
  }
  f_ehhTurn(): void {
    send(XyndTurnCMD);
  }
}

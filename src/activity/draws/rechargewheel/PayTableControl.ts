import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { PayTableMsgInfoCMD, PayTableTaskInfoCMD, PayTableZhuanCMD } from './messages';

export class PayTableControl extends BaseControl_T {
  f_payTableTurn(id: number): void {
    send(PayTableZhuanCMD, { id });
  }
  /** Requests the list of players who have won grand prizes. */
  f_getPayTableMsg(id: number): void {
    send(PayTableMsgInfoCMD, { id });
  }
  /** Claims the reward of a task. */
  f_getPayTableTask(task: number): void {
    send(PayTableTaskInfoCMD, { $_taskid: task });
  }
}

import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { LuckyTableBoxCMD, LuckyTableMsgCMD, LuckyTableTurnCMD } from './messages';

export class LuckyTableControl extends BaseControl_T {
  /** Draws from the wheel with this id. `cost` is one of `WheelCost`, `kind` one of `WheelDraw`. */
  f_luckyTableTurn(id: number, cost: number, kind: number): void {
    send(LuckyTableTurnCMD, { id, $_cost_type: cost, $_ops_type: kind });
  }
  /** Claims a box. */
  f_getLuckyTableAward(id: number, box: number): void {
    send(LuckyTableBoxCMD, { id, $_index: box });
  }
  /** Requests the list of players who have won grand prizes. */
  f_getLuckyTableMsg(id: number): void {
    send(LuckyTableMsgCMD, { id });
  }
}

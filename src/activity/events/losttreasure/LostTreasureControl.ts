/*
 * Sends the requests of the lost treasure event and leaves the model unchanged: the recharge
 * request carries no id, while those for a task and a treasure do.
 */
import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { LostTreasureChargeCMD, LostTreasureGradeCMD, LostTreasureTaskCMD } from './messages';

export class LostTreasureControl extends BaseControl_T {
  f_sendChargeGet(): void {
    send(LostTreasureChargeCMD);
  }
  f_sendTaskGet(task: number): void {
    send(LostTreasureTaskCMD, { $_taskId: task });
  }
  /** Opens a treasure. */
  f_sendGetInfo(grade: number): void {
    send(LostTreasureGradeCMD, { $_stageId: grade });
  }
}

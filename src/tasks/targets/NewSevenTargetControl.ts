import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { SevenTargetAwardCMD, SevenTargetGetCMD } from './messages';

/** Claims the rewards of the seven-day targets. */
export class NewSevenTargetControl extends BaseControl_T {
  f_sendMuBiaoGet(task: number): void {
    send(SevenTargetGetCMD, { id: task });
  }
  /** Opens a box, which is identified by the number of points that it requires. */
  f_sendMuBiaoStage(points: number): void {
    send(SevenTargetAwardCMD, { $_stage: points });
  }
}

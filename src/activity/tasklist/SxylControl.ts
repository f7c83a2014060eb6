import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { SxylTaskInfoCMD } from './messages';

export class SxylControl extends BaseControl_T {
  /** Claims the reward of a task. */
  f_SxylTaskLingqu(task: number): void {
    send(SxylTaskInfoCMD, { id: task });
  }
}

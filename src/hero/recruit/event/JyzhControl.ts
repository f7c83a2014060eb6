import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { JyzhRewardCMD, JyzhZhaomuCMD } from './messages';

/** Sends the requests for event recruiting. */
export class JyzhControl extends BaseControl_T {
  /** `costType` is one of `DrawType`. */
  f_JyzhZhaomu(event: number, costType: number): void {
    send(JyzhZhaomuCMD, { id: event, $_cost_type: costType });
  }
  /** Claims a reward for a number of draws. */
  f_getJyzhAward(event: number, reward: number): void {
    send(JyzhRewardCMD, { id: event, $_gain_index: reward });
  }
}

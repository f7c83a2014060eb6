import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { QiandaoAccGainCMD, QiandaoGainCMD } from './messages';

/** Sends the requests of the daily sign-in. See `QiandaoConst` for the two tracks. */
export class QiandaoControl extends BaseControl_T {
  f_signGain(track: number, day: number): void {
    send(QiandaoGainCMD, { $_signType: track, day });
  }
  /** Claims a reward for a number of sign-ins. */
  f_accGain(track: number, id: number): void {
    send(QiandaoAccGainCMD, { $_signType: track, $_accId: id });
  }
}

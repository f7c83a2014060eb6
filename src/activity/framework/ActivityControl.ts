import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { SevenDayLoginAwardCMD } from '../../tasks/sevenlogin/messages';

/** Claims the rewards of timed activities. */
export class ActivityControl extends BaseControl_T {
  f_sevenLoginAward(day: number): void {
    send(SevenDayLoginAwardCMD, { id: day });
  }
}

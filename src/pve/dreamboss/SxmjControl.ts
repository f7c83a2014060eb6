import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { SxmjGetGiftMJLCMD, SxmjRewardGiftCMD, SxmjSendHurtCMD } from './messages';

const log = (line: string) => Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);

/** Requests of the dream boss. */
export class SxmjControl extends BaseControl_T {
  /** Reports the result of a fight, either the damage or the survived seconds. */
  f_sendHurt($_hurt = 0, $_time = 0): void {
    log(`dream boss: report damage ${$_hurt}, seconds ${$_time}`);
    sendReliably(SxmjSendHurtCMD, { $_hurt, $_time });
  }
  /** Claims the daily reward. */
  f_rewardHurtGift(): void {
    send(SxmjRewardGiftCMD);
  }
  /** Claims the rewards of a level of the dream pass. */
  f_rewardMengJLGift($_level: number): void {
    log(`dream boss: claim pass level ${$_level}`);
    send(SxmjGetGiftMJLCMD, { $_level });
  }
}

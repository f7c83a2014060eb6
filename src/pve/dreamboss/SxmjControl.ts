import { send } from '../../core/net/message';
import { surely } from '../../core/net/untold';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { SxmjGetGiftMJLCMD, SxmjRewardGiftCMD, SxmjSendHurtCMD } from './messages';

export class SxmjControl extends BaseControl_T {
  /** How the last fight has ended: with so much damage, or after so many seconds. */
  f_sendHurt($_hurt = 0, $_time = 0): void {
    surely(SxmjSendHurtCMD, { $_hurt, $_time });
  }
  f_rewardHurtGift(): void {
    send(SxmjRewardGiftCMD);
  }
  f_rewardMengJLGift($_level: number): void {
    send(SxmjGetGiftMJLCMD, { $_level });
  }
}

import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { LiancIJinduCMD, LiancInfoCMD } from './messages';

export class LianchlControl extends BaseControl_T {
  override f_onLogin(): void {
    this.f_LianchlInfo();
  }
  f_LianchlInfo(): void {
    send(LiancInfoCMD);
  }
  f_LianGetReward(id: number): void {
    send(LiancIJinduCMD, { id });
  }
}

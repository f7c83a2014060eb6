import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { NewYearBossChallengeCMD, NewYearBossEnterCMD, NewYearQiandaoCMD } from './messages';

export class NewYearActControl extends BaseControl_T {
  f_qiandao(day: number): void {
    send(NewYearQiandaoCMD, { id: day });
  }
  /** Send 1 when the player opens the boss page and 0 when he leaves it. */
  f_enter(flag: 0 | 1): void {
    send(NewYearBossEnterCMD, { $_enter: flag });
  }
  f_challenge(): void {
    send(NewYearBossChallengeCMD);
  }
}

import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { Manager_T } from '../../framework/Manager_T';
import { NewYearBossChallengeCMD, NewYearBossEnterCMD, NewYearQiandaoCMD } from './messages';

export class NewYearActControl extends BaseControl_T {
  f_qiandao(day: number): void {
    send(NewYearQiandaoCMD, { id: day });
  }
  /**
   * Tells the server that the player opens the boss page (1) or leaves it (0). Without a connection, nothing is sent: a
   * page that is still open after the reconnection calls this again.
   */
  f_enter(flag: 0 | 1): void {
    if (Manager_T.$_socket.f_isConnected) send(NewYearBossEnterCMD, { $_enter: flag });
  }
  f_challenge(): void {
    send(NewYearBossChallengeCMD);
  }
}

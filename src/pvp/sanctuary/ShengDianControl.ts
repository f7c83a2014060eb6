import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';

export class ShengDianControl extends BaseControl_T {
  f_sendOpenPanel(): void {
    send(messages.ShengDianPanelCMD);
  }
  f_sendOpenBattle($_shengdianId: number): void {
    send(messages.ShengDianBattlePanelCMD, { $_shengdianId });
  }
  f_sendGetRec(id: number): void {
    send(messages.ShengDianRecCMD, { id });
  }
  /** Asks the server for permission to fight. */
  f_sendFightRequest($_shengdianId: number): void {
    send(messages.ShengDianEnterCMD, { $_shengdianId });
  }
  /** Reports a victory over a boss. `ShengDianFightResCMD` explains the arguments. */
  f_sendFight($_shengdianId: number, $_times: number, $_time: number): boolean {
    return sendReliably(messages.ShengDianFightResCMD, { $_shengdianId, $_times, $_time });
  }
}

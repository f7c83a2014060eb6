import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';

/** Sends requests about the team contest. They are described in `messages.ts`. */
export class TopTeamControl extends BaseControl_T {
  f_sendEnroll(): void {
    send(messages.TopTeamEnrollCMD);
  }
  /** `$_channel` is a value of `ChatChannelType`. */
  f_sendInvite($_channel: number, $_tId: number): void {
    send(messages.TopTeamInviteCMD, { $_channel, $_tId });
  }
  f_sendApply($_captainId: number): void {
    send(messages.TopTeamApplyCMD, { $_captainId });
  }
  /** Requests the captains who are looking for a team-mate. */
  f_sendInviteList(): void {
    send(messages.TopTeamInviteListCMD);
  }
  f_sendResult($_isWin: boolean): boolean {
    return sendReliably(messages.TopTeamResultCMD, { $_isWin });
  }
  f_sendAccept($_rId: number, $_isAccept: boolean): void {
    send(messages.TopTeamAcceptCMD, { $_rId, $_isAccept });
  }
}

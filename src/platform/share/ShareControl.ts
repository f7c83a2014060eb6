import { open } from '../../core/links/open';
import { type Ask, send } from '../../core/net/message';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { Manager_T } from '../../framework/Manager_T';
import {
  DingYueInitCMD,
  DrevikShareCMD,
  FacebookShareCMD,
  InvitedRoleInfoCMD,
  OstraleShareCMD,
  RewardShareGiftCMD,
} from './messages';

/** Claims the rewards for shares and invitations. */
export class ShareControl extends BaseControl_T {
  /** A claim that is sent when the role is in the game again. */
  private waitingClaim: Ask<RewardShareGiftCMD> | null = null;

  /** Claims the current reward for an invited role. */
  f_getInviteGift(role: number): void {
    send(InvitedRoleInfoCMD, { $_roleId: role });
  }
  /**
   * Claims a reward for sharing. The connection may have been lost while the player was in the share dialog of the
   * channel. The claim is then sent after the reconnection.
   */
  f_getSpeShareGift(type: number, shared: boolean | number): void {
    const claim = { $_type: type, $_shared: shared ? 1 : 0 };
    if (Manager_T.$_socket.f_isConnected) send(RewardShareGiftCMD, claim);
    else this.waitingClaim = claim;
  }
  override f_onLogin(): void {
    if (this.waitingClaim) send(RewardShareGiftCMD, this.waitingClaim);
    this.waitingClaim = null;
  }
  override f_logout(): void {
    this.waitingClaim = null;
  }
  f_postDingyueIds(ids: string[]): void {
    if (ids.length) send(DingYueInitCMD, { $_ids: ids });
  }

  f_facebookShare(type: number): void {
    send(FacebookShareCMD, { $_type: type });
  }
  f_ostraleShare(type: number): void {
    send(OstraleShareCMD, { $_type: type });
  }
  f_drevikShare(type: number): void {
    send(DrevikShareCMD, { $_type: type });
  }

  /** Shows the player where he finds the share menu of the browser or app in which the game runs. */
  f_showShareGuide(show: boolean): void {
    if (show) open(ViewId.SHARE_GUIDE);
    else Manager_T.$_view.f_hide(ViewId.SHARE_GUIDE);
  }
  /** Called when the player comes back from sharing. Does nothing, because `MiniGameSDK` handles the result itself. */
  f_shareInfo(): void {}
}

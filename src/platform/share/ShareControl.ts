import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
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

/** Interval in milliseconds for checking whether the connection has been restored. */
const CHECK_INTERVAL = 300;

/** Claims the rewards for shares and invitations. */
export class ShareControl extends BaseControl_T {
  /** Claims the current reward for an invited role. */
  f_getInviteGift(role: number): void {
    send(InvitedRoleInfoCMD, { $_roleId: role });
  }
  /** Claims a reward for sharing. */
  f_getSpeShareGift(type: number, shared: boolean | number): void {
    const role = models.$_role;
    // The connection may have been lost while the player was in the share dialog of the channel.
    const claim = (): void => {
      if (models.$_role !== role) return;
      if (Manager_T.$_socket.f_isConnected) send(RewardShareGiftCMD, { $_type: type, $_shared: shared ? 1 : 0 });
      else Manager_T.$_render.f_add(claim, this, CHECK_INTERVAL, 1, null, true);
    };
    claim();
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

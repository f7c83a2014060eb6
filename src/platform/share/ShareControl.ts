import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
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

/** Claims the rewards for bringing the game to others. */
export class ShareControl extends BaseControl_T {
  /** For the step that an invited role is on. */
  f_getInviteGift(role: number): void {
    send(InvitedRoleInfoCMD, { $_roleId: role });
  }
  f_getSpeShareGift(type: number, shared: boolean | number): void {
    send(RewardShareGiftCMD, { $_type: type, $_shared: shared ? 1 : 0 });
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

  /** Points the player to the share menu of the page. */
  f_showShareGuide(show: boolean): void {
    if (show) open(ViewId.SHARE_GUIDE);
    else Manager_T.$_view.f_hide(ViewId.SHARE_GUIDE);
  }
  /** The game is back from a share; what follows is the share's own callback. */
  f_shareInfo(): void {}
}

import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { ChatChannelMsgCMD, ChatPrivateCMD, ChatRolePrivateInfoCMD, ChatShareCMD, ChatShareLookCMD } from './messages';
import { SysNoticeView } from './views/SysNoticeView';

export class ChatControl extends BaseControl_T {
  /** Returns false if there is no connection. */
  f_channelChat($_channel: number, $_text: string): boolean {
    return send(ChatChannelMsgCMD, { $_channel, $_text });
  }
  /** Returns false if there is no connection. */
  f_privateChat($_roleId: number, $_text: string): boolean {
    return send(ChatPrivateCMD, { $_roleId, $_text });
  }
  f_rolePrivateInfo($_rid: number): void {
    send(ChatRolePrivateInfoCMD, { $_rid });
  }
  /**
   * Shares a hero in a channel. `$_targetType` is always 1, which stands for heroes. `$_shareType` is the channel, a
   * value of `ChatChannelType`.
   */
  f_share($_targetType: number, $_itemId: number, $_shareType: number): void {
    send(ChatShareCMD, { $_targetType, $_itemId, $_shareType });
  }
  /** Requests a hero that a player has shared. */
  f_shareLook(isCross: boolean, $_shareId: number): void {
    send(ChatShareLookCMD, { $_isCross: Number(isCross), $_shareId });
  }

  f_onChatShareLookCMD(hero: ItemsModelInfo, items: readonly ItemsModelInfo[]): void {
    open(ViewId.SHARED_HERO, hero, items);
  }
  f_onGMNoticeCMD(title: string, content: string): void {
    open(ViewId.GM_NOTICE, title, content);
  }
  /** Shows a notice on the bar at the top of the screen. The text is markup. */
  f_showSysNotice(text: string): void {
    SysNoticeView.f_instance.f_show(text);
  }
  /** Hides the chat button and the notice bar. Called when the login screen opens. */
  f_hideChatIcon(): void {
    models.f_getChat().f_hideIcon();
    SysNoticeView.end();
  }
}

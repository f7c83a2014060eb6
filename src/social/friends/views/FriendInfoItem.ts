/*
 * Draws one friend with the buttons to send, collect, chat and remove, and opens the chat with
 * him. Whether the row shows its normal buttons or the remove button depends on the delete state
 * in the friend model, which all rows share. The row does not watch that state, so the list has to
 * be drawn again after it changes.
 */
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ChatChannelType } from '../../chat/ChatConst';
import { FriendEvent, FriendLists } from '../FriendConst';
import type { FriendInfo } from '../records';
import { FriendItemSkin } from '../skins';

const model = () => models.f_getFriend();

/** A row of the friend list. */
export class FriendInfoItem extends skinned(ScrollerItem2<FriendInfo>, FriendItemSkin) {
  /**
   * The buttons returned by this.button are kept, because f_drawData enables and disables them for
   * each friend.
   */
  declare private send: EUIButton;
  declare private collect: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    const friend = controls.$_friend;
    // Wraps an action so that the id is read at the moment of the tap. A row that now shows
    // another friend therefore acts on him, and a row without data does nothing.
    const withId = (act: (id: number) => void) => () => {
      if (this.$_data) act(this.$_data.$_role_id);
    };
    this.send = this.button(
      withId((id) => friend.f_sendXinOne(id)),
      this.$_send,
    );
    this.collect = this.button(
      withId((id) => friend.f_getXinOne(id)),
      this.$_collect,
    );
    this.button(
      withId((id) => friend.f_deleteFriend(FriendLists.FRIENDS, id)),
      this.$_part,
    );
    this.button(withId(talkTo), this.$_chat);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [FriendEvent.$_FRIEND_CHAT], this.drawRed);
  }
  override f_drawData(friend: FriendInfo): void {
    const isRemoving = model().f_getFriendDeleteState;
    this.$_player.player = friend.player;
    this.$_title.title = friend.$_titleId;
    this.$_state.text = friend.$_is_online ? word('friendIV19') : GameUtil.f_getOfflineShow(friend.$_online_time);
    for (const part of [this.$_send, this.$_collect, this.$_chat, this.$_state]) part.visible = !isRemoving;
    this.$_part.visible = isRemoving;
    this.send.f_setEnable(!friend.$_is_send);
    this.collect.f_setEnable(!friend.$_is_get);
    this.drawRed();
  }
  private drawRed(): void {
    // The chat event can arrive while the row has no data, so the id may be missing and the dot
    // stays hidden.
    const id = this.$_data?.$_role_id;
    this.$_red.visible = !!id && !model().f_getFriendDeleteState && model().f_isRedPoint(id);
  }
}

/** Opens the chat with a friend. */
function talkTo(id: number): void {
  const { $_view } = Manager_T;
  $_view.f_hide(ViewId.N_SHILIAN_FRIEND);
  $_view.f_hide(ViewId.FRIENDS);
  // The channel and the friend are chosen before the chat opens. His red dot is cleared last.
  models.f_getChat().f_setChatChannel(ChatChannelType.$_FRIENDS, id);
  open(ViewId.CHAT);
  model().f_removeRedPoint(id);
}

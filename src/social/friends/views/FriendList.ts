/*
 * Shows the friends in sorted order with their number and the heart count, and offers to collect
 * everything at once or to switch to removing friends. The removal mode is kept in the friend
 * model, where both this tab and its rows read it. Changes of the friends and of the hearts arrive
 * as separate events and redraw separate parts.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FriendConst, FriendEvent, FriendNotice } from '../FriendConst';
import type { FriendInfo } from '../records';
import { FriendListSkin } from '../skins';
import { FriendInfoItem } from './FriendInfoItem';

const model = () => models.f_getFriend();

/**
 * Returns the friends in the order of the list: online friends first, and strong friends before weak ones. While the
 * player removes friends, the order is reversed.
 */
export function f_sortList(friends: readonly FriendInfo[], isRemoving: boolean): FriendInfo[] {
  const direction = isRemoving ? -1 : 1;
  const onlineRank = (friend: FriendInfo) => Number(friend.$_is_online);
  // The copy keeps the model's own array in its order, because sort works in place. Strength
  // counts only if both are online or both offline. Take A offline with 900, B online with 100 and
  // C online with 500: the result is C, B, A, and A, B, C while removing.
  return [...friends].sort((a, b) => direction * (onlineRank(b) - onlineRank(a) || b.$_role_fc - a.$_role_fc));
}

/** Tab with the friend list. */
export class FriendList extends skinned(EUIView_T, FriendListSkin) {
  declare private list: Rows<FriendInfo>;

  override f_configUI(): void {
    super.f_configUI();
    // The mode outlives the view because it is in the model. It is left before the first drawing,
    // so the tab starts with the normal buttons.
    model().f_quitFriendDelete();
    this.list = rowsIn(this.$_scroller, FriendInfoItem, { emptyText: 'friendsNone' });
    this.button(this.collectAll, this.$_collectAll);
    this.button(this.switchDelete, this.$_delete);
    this.drawHearts();
    this.drawFriends();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [FriendEvent.$_FRIEND_INFO], this.drawFriends);
    this.follow(model(), [FriendEvent.$_FRIEND_XIN_NUM], this.drawHearts);
  }
  override f_dispose(): void {
    model().f_quitFriendDelete();
    super.f_dispose();
  }

  private drawHearts(): void {
    this.$_heartTxt.text = `${model().f_xinNum}`;
  }
  private drawFriends(): void {
    const { f_getFriends: friends, f_getFriendDeleteState: isRemoving } = model();
    this.$_numTxt.text = word('friendIV3', friends.length, FriendConst.$_FRIEND_MAX_NUM);
    // The same check decides in collectAll whether a request is sent.
    this.$_red.visible = model().f_checkIsSend();
    this.$_delete.word = isRemoving ? 'label_haoyou_tcsc_png' : 'label_btn_schy_png';
    this.list.show(f_sortList(friends, isRemoving));
  }

  private collectAll(): void {
    if (model().f_getFriendDeleteState) model().f_notice(FriendNotice.DELETING);
    else if (model().f_checkIsSend()) controls.$_friend.f_getXinAll();
    else FloatMsg.f_show(word('friendIV13'));
  }
  private switchDelete(): void {
    model().f_updateDeleteFriendState(!model().f_getFriendDeleteState);
    // The state must change first, since the sorting, the button's picture and the rows are all
    // derived from it.
    this.drawFriends();
  }
}

/*
 * Shows the blocked players with their number and the maximum, and lets the player take someone
 * off the list. The tab draws itself once when it is set up and again whenever the model reports a
 * change. A row only sends the request and does not remove itself, so the list changes through the
 * model's event.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FriendConst, FriendEvent, FriendLists } from '../FriendConst';
import type { FriendInfo } from '../records';
import { FriendBlackItemSkin, FriendBlackSkin } from '../skins';

/** Tab with the black list. */
export class FriendBlack extends skinned(EUIView_T, FriendBlackSkin) {
  declare private list: Rows<FriendInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, FriendBlackItem, { emptyText: 'friendsNoneBlocked' });
    this.drawBlacks();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getFriend(), [FriendEvent.$_BLACK_INFO], this.drawBlacks);
  }
  private drawBlacks(): void {
    // The black list is a getter of the model, so it is read without a call, and each drawing gets
    // its current value for both the count and the rows.
    const { f_getBlacks: blacks } = models.f_getFriend();
    this.$_numTxt.text = word('friendIV5', blacks.length, FriendConst.$_BLACK_MAX_NUM);
    this.list.show(blacks);
  }
}

export class FriendBlackItem extends skinned(ScrollerItem2<FriendInfo>, FriendBlackItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => {
      // The same control method also removes friends. The first argument decides which list the id
      // is taken from.
      if (this.$_data) controls.$_friend.f_deleteFriend(FriendLists.BLACK, this.$_data.$_role_id);
    }, this.$_forgive);
  }
  override f_drawData(black: FriendInfo): void {
    this.$_player.player = black.player;
    this.$_title.title = black.$_titleId;
  }
}

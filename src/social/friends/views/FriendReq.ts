/*
 * Lists the players who ask to become friends, and accepts or refuses them one by one or all
 * together. Both ways use the same two control methods: a row passes the role id, the tab's
 * buttons pass the id for all. An answer does not touch the list here, which is redrawn when the
 * model reports that the requests have changed.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FriendEvent } from '../FriendConst';
import type { FriendInfo } from '../records';
import { FriendReqItemSkin, FriendReqSkin } from '../skins';

/** Id that stands for all requests. */
const ALL = 0;

/** Tab with the received friend requests. */
export class FriendReq extends skinned(EUIView_T, FriendReqSkin) {
  declare private list: Rows<FriendInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, FriendReqItem, { emptyText: 'friendsNoRequests' });
    this.button(() => controls.$_friend.f_friendReject(ALL), this.$_refuseAll);
    this.button(() => controls.$_friend.f_friendAccept(ALL), this.$_acceptAll);
    // Fills the list with the requests that the model already has, because the event below covers
    // only later changes.
    this.drawRequests();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getFriend(), [FriendEvent.$_FRIEND_REQ], this.drawRequests);
  }
  private drawRequests(): void {
    this.list.show(models.f_getFriend().f_getFriendReq);
  }
}

export class FriendReqItem extends skinned(ScrollerItem2<FriendInfo>, FriendReqItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    // The check for data keeps an empty row from sending a request without a role id.
    this.button(() => this.$_data && controls.$_friend.f_friendReject(this.$_data.$_role_id), this.$_refuse);
    this.button(() => this.$_data && controls.$_friend.f_friendAccept(this.$_data.$_role_id), this.$_accept);
  }
  override f_drawData(asking: FriendInfo): void {
    this.$_player.player = asking.player;
    this.$_title.title = asking.$_titleId;
    // The formatter for offline times is used here with the time of the request, so the row tells
    // how old the request is.
    this.$_state.text = GameUtil.f_getOfflineShow(asking.$_req_time);
  }
}

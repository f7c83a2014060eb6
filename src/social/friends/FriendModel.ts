import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { RedId } from '../../home/red/RedId';
import { FriendConst, FriendEvent, FriendLists, FriendNotice } from './FriendConst';
import type { FriendInfo } from './records';

/** Returns the list without the first entry for this role. */
function without(list: readonly FriendInfo[], id: number): FriendInfo[] {
  const first = list.findIndex(({ $_role_id }) => $_role_id === id);
  return list.filter((_, i) => i !== first);
}
const has = (list: readonly FriendInfo[], id: number) => list.some(({ $_role_id }) => $_role_id === id);

export class FriendModel extends BaseModel_T {
  /** Flag for `f_invalidate`: the red dot may have changed. */
  static readonly $_RED_CHECK = 1;

  declare $_friendArr: FriendInfo[];
  /** Friend requests. */
  declare $_friendReqArr: FriendInfo[];
  declare $_blackArr: FriendInfo[];
  /** Number of hearts that the player holds. They are a currency. */
  declare $_xinNum: number;
  /** True while the friend list shows buttons to remove friends. */
  declare $_deleteState: boolean;
  /** Role ids of friends with unread private messages. */
  declare private unread: Set<number>;
  /** Time at which `f_notice` last showed a message, in server seconds. */
  declare $_noticeTime: number;

  override f_init(): void {
    this.$_friendArr = [];
    this.$_friendReqArr = [];
    this.$_blackArr = [];
    this.$_xinNum = 0;
    this.$_deleteState = false;
    this.unread = new Set();
    this.$_noticeTime ??= 0;
  }

  // Lists

  get f_getFriends(): readonly FriendInfo[] {
    return this.$_friendArr;
  }
  get f_getBlacks(): readonly FriendInfo[] {
    return this.$_blackArr;
  }
  get f_getFriendReq(): readonly FriendInfo[] {
    return this.$_friendReqArr;
  }
  f_isFriend(id: number): boolean {
    return has(this.$_friendArr, id);
  }
  f_isBlack(id: number): boolean {
    return has(this.$_blackArr, id);
  }

  f_initFriend(friends: readonly FriendInfo[]): void {
    this.change(FriendLists.FRIENDS, friends);
  }
  f_initBlack(blacks: readonly FriendInfo[]): void {
    this.change(FriendLists.BLACK, blacks);
  }
  f_updateFriendInfo(info: FriendInfo, type: number): void {
    this.change(type, [...without(this.listOf(type), info.$_role_id), info]);
  }
  f_deleteFriendInfo(id: number, type: number): void {
    this.change(type, without(this.listOf(type), id));
  }
  private listOf(type: number): readonly FriendInfo[] {
    return type === FriendLists.FRIENDS ? this.$_friendArr : this.$_blackArr;
  }
  private change(type: number, list: readonly FriendInfo[]): void {
    if (type === FriendLists.FRIENDS) this.$_friendArr = [...list];
    else this.$_blackArr = [...list];
    this.raise(type === FriendLists.FRIENDS ? FriendEvent.$_FRIEND_INFO : FriendEvent.$_BLACK_INFO);
    this.updateReds();
  }

  f_pushFriendReqList(requests: readonly FriendInfo[]): void {
    this.$_friendReqArr = [...requests];
    this.raise(FriendEvent.$_FRIEND_REQ);
    this.updateReds();
  }
  f_pushFriendReq(request: FriendInfo): void {
    this.f_pushFriendReqList([...this.$_friendReqArr, request]);
  }
  /** Removes a friend request; 0 removes all. */
  f_deleteReq(id: number): void {
    this.f_pushFriendReqList(id ? without(this.$_friendReqArr, id) : []);
  }

  // Events for the views

  f_pushFriendSearch(found: FriendInfo): void {
    this.raise(FriendEvent.$_FRIEND_SEARCH, found);
  }
  /** Called when the server has recommended players. */
  f_getRecommandFriends(found: readonly FriendInfo[]): void {
    this.raise(FriendEvent.$_FRIEND_RECOMMEND, found);
  }
  /** Called when the player's friend request to the role with this id has been sent. */
  f_reqResult(id: number): void {
    this.raise(FriendEvent.$_FRIEND_REQ_RETURN, id);
  }
  /**
   * Shows a short message, a value of `FriendNotice`. Shows at most one message per second, because the button
   * `$_addAll` sends many friend requests at once.
   */
  f_notice(notice: number): void {
    const now = serverSeconds();
    if (now - this.$_noticeTime < 1) return;
    this.$_noticeTime = now;
    FloatMsg.f_show(word(`friendIV${notice}`));
  }

  // Hearts

  get f_xinNum(): number {
    return this.$_xinNum;
  }
  f_updateFriendXinNUm(count: number): void {
    this.$_xinNum = count;
    this.raise(FriendEvent.$_FRIEND_XIN_NUM);
  }
  /** True if there are hearts to collect or to send. */
  f_checkIsSend(): boolean {
    const sent = this.$_friendArr.filter((friend) => friend.$_is_send).length;
    return (
      this.$_friendArr.some((friend) => !friend.$_is_get) ||
      (sent < this.$_friendArr.length && sent < FriendConst.HEARTS)
    );
  }

  // Unread messages

  f_isRedPoint(id: number): boolean {
    return this.unread.has(id);
  }
  /** Marks a friend who has sent a private message. */
  f_setRedPoint(id: number): void {
    this.unread.add(id);
    this.raise(FriendEvent.$_FRIEND_CHAT, [id]);
  }
  f_removeRedPoint(id: number): void {
    this.unread.delete(id);
    this.raise(FriendEvent.$_FRIEND_CHAT, [id]);
  }
  get f_getReqRedPoint(): boolean {
    return this.$_friendReqArr.length > 0;
  }

  get f_getFriendDeleteState(): boolean {
    return this.$_deleteState;
  }
  f_updateDeleteFriendState(isOn: boolean): void {
    this.$_deleteState = isOn;
  }
  f_quitFriendDelete(): void {
    this.$_deleteState = false;
  }

  f_addBlack(id: number): void {
    if (this.f_isBlack(id)) this.f_notice(FriendNotice.IS_BLACK);
    else controls.$_friend.f_addBlack(id);
  }

  f_invalidCheckRed(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    const isOpen = () => GameManager.$_module.f_isOpen(ViewId.FRIENDS);
    return { [RedId.FRIENDS]: () => isOpen() && (this.f_getReqRedPoint || this.f_checkIsSend()) };
  }
}

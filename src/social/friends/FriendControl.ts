import { OpenCVO } from '../../core/config/OpenCVO';
import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  FriendAddBlackCMD,
  FriendDeleteCMD,
  FriendReqCMD,
  FriendResCMD,
  FriendSearchCMD,
  FriendXinNumCMD,
} from './messages';

const Reply = { ACCEPT: 1, REFUSE: 2 } as const;
const Heart = { SEND: 1, COLLECT: 2 } as const;

export class FriendControl extends BaseControl_T {
  /** Searches for a player by name or id. An empty text requests recommended players. */
  f_search($_content: string): void {
    send(FriendSearchCMD, { $_content });
  }
  f_friendReq($_role_id: number): void {
    if (OpenCVO.f_isOpenOne(OpenCVO.FRIENDS, true)) send(FriendReqCMD, { $_role_id });
  }
  /** Accepts the friend request of a player, or all requests if the id is 0. */
  f_friendAccept($_role_id: number): void {
    send(FriendResCMD, { $_role_id, $_type: Reply.ACCEPT });
  }
  /** Refuses the friend request of a player, or all requests if the id is 0. */
  f_friendReject($_role_id: number): void {
    send(FriendResCMD, { $_role_id, $_type: Reply.REFUSE });
  }
  /** Removes a player from a list. `$_type` is a value of `FriendLists`. */
  f_deleteFriend($_type: number, $_role_id: number): void {
    send(FriendDeleteCMD, { $_type, $_role_id });
  }
  /** Collects the hearts that all friends have sent. */
  f_getXinAll(): void {
    this.f_getXinOne(0);
  }
  /** Collects the heart that a friend has sent. The id 0 does the same as `f_getXinAll`. */
  f_getXinOne($_roleID: number): void {
    send(FriendXinNumCMD, { $_type: Heart.COLLECT, $_roleID });
  }
  f_sendXinOne($_roleID: number): void {
    send(FriendXinNumCMD, { $_type: Heart.SEND, $_roleID });
  }
  f_addBlack($_role_id: number): void {
    send(FriendAddBlackCMD, { $_role_id });
  }
}

import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { i8, i32, i64, list, text } from '../../framework/layout';
import { FriendNotice } from './FriendConst';
import { foundRow, friendRow, requestRow } from './records';

const model = () => models.f_getFriend();
const player = { $_role_id: i64 };
/** `$_type` is a value of `FriendLists`. */
const entry = { $_type: i8, $_role_id: i64 };

/**
 * Searches for a player by name or id. An empty text requests recommended players, which arrive as
 * `FriendRecommandCMD`.
 */
export class FriendSearchCMD extends message(Protocol.$_FRIEND_SEARCH, {
  ask: { $_content: text },
  answer: foundRow,
}) {
  protected override f_onAnswer(found: Answer<this>): void {
    model().f_pushFriendSearch(found);
  }
}
export class FriendRecommandCMD extends message(Protocol.$_FRIEND_RECOMMAND_LIST, {
  ask: { $_content: text },
  answer: { $_list: list(foundRow) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_getRecommandFriends($_list);
  }
}

export class FriendReqCMD extends message(Protocol.$_FRIEND_REQ, { ask: player }) {}
/**
 * Tells whether a friend request was sent. If not, `$_result` is the reason, a value of `FriendNotice`. The server also
 * sends this message when it refuses another request about friends.
 */
export class FriendReqResult extends message(Protocol.$_FRIEND_REQ_RESULT, { answer: { $_result: i8, ...player } }) {
  protected override f_onAnswer({ $_role_id }: Answer<this>): void {
    model().f_reqResult($_role_id);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    const { $_result } = answer;
    // Other values are general error codes.
    if (Object.values<number>(FriendNotice).includes($_result)) model().f_notice($_result);
    else super.f_onRefusal(answer);
  }
}

/** All friend requests that the player has received. */
export class FriendReqListCMD extends message(Protocol.$_FRIEND_REQ_LIST, { answer: { $_list: list(requestRow) } }) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_pushFriendReqList($_list);
  }
}
/** A new friend request. */
export class FriendNoticeCMD extends message(Protocol.$_FRIEND_NOTICE, { answer: requestRow }) {
  protected override f_onAnswer(asking: Answer<this>): void {
    model().f_pushFriendReq(asking);
  }
}
/** Accepts (`$_type` 1) or refuses (2) a friend request. The id 0 stands for all requests. */
export class FriendResCMD extends message(Protocol.$_FRIEND_REQ_RES, {
  ask: { $_role_id: i64, $_type: i8 },
  answer: player,
}) {
  protected override f_onAnswer({ $_role_id }: Answer<this>): void {
    model().f_deleteReq($_role_id);
  }
}

/** The friend list and the black list. */
export class FriendInfoListCMD extends message(Protocol.$_FRIEND_INFO_LIST, {
  answer: { $_friends: list(friendRow), $_blacks: list(friendRow) },
}) {
  protected override f_onAnswer({ $_friends, $_blacks }: Answer<this>): void {
    model().f_initFriend($_friends);
    model().f_initBlack($_blacks);
  }
}
/** A player was added to a list or has changed. */
export class FriendInfoCMD extends message(Protocol.$_FRIEND_INFO, { answer: { $_type: i8, $_info: friendRow } }) {
  protected override f_onAnswer({ $_type, $_info }: Answer<this>): void {
    model().f_updateFriendInfo($_info, $_type);
  }
}
export class FriendDeleteCMD extends message(Protocol.$_FRIEND_DELETE, { ask: entry, answer: entry }) {
  protected override f_onAnswer({ $_type, $_role_id }: Answer<this>): void {
    model().f_deleteFriendInfo($_role_id, $_type);
  }
}
export class FriendAddBlackCMD extends message(Protocol.$_FRIEND_ADD_BLACK, {
  ask: player,
  answer: player,
}) {
  protected override f_onAnswer(): void {
    FloatMsg.f_show(word('friendIV12'));
  }
}

/**
 * Sends a heart to a friend (`$_type` 1) or collects his heart (2). With the id 0, the server collects the hearts of
 * all friends. The response contains the number of hearts that the player holds.
 */
export class FriendXinNumCMD extends message(Protocol.$_FRIEND_XIN_NUM, {
  once: true,
  ask: { $_type: i8, $_roleID: i64 },
  answer: { $_num: i32 },
}) {
  protected override f_onAnswer({ $_num }: Answer<this>): void {
    model().f_updateFriendXinNUm($_num);
  }
}

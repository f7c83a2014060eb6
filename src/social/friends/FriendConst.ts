import { events } from '../../framework/events';
import type { FriendInfo } from './records';

export const FriendConst = {
  $_FRIEND_MAX_NUM: 50,
  $_BLACK_MAX_NUM: 50,
  /** Maximum number of hearts that can be sent per day. */
  HEARTS: 30,
} as const;

/** Types of the two lists in messages. */
export const FriendLists = { FRIENDS: 1, BLACK: 2 } as const;

/** Short messages for the player. The numbers belong to the texts `friendIV9`, `friendIV18` and so on. */
export const FriendNotice = {
  DELETING: 9,
  NO_HEARTS: 13,
  IS_BLACK: 18,
  FULL: 20,
  OTHER_FULL: 21,
  IS_FRIEND: 22,
  NOBODY: 23,
  BLACK_FULL: 24,
  SELF: 25,
  HEARTS_SENT: 26,
} as const;

/** Events of `FriendModel`. */
export const FriendEvent = events<{
  $_FRIEND_CHAT: [[friend: number]];
  $_FRIEND_RECOMMEND: [players: readonly FriendInfo[]];
  $_FRIEND_REQ_RETURN: [player: number];
  $_FRIEND_SEARCH: [found: FriendInfo];
}>()(
  '$_FRIEND_CHAT',
  '$_FRIEND_SEARCH',
  '$_FRIEND_RECOMMEND',
  '$_FRIEND_REQ',
  '$_FRIEND_INFO',
  '$_BLACK_INFO',
  '$_FRIEND_REQ_RETURN',
  '$_FRIEND_XIN_NUM',
);

import { FriendConst, FriendLists, FriendNotice } from '../../../src/social/friends/FriendConst';
import { FriendDeleteCMD, FriendInfoCMD } from '../../../src/social/friends/messages';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { friendOf, isFull, listEntry, removeRequest, sendFriend, sendResult } from './lists';

// Friendships and the blacklist. If both players are real, each of them has the other one in his list of friends

/** Returns the value of `FriendNotice` that says why the two players cannot become friends, or 0 if they can. */
export function refusalFor(server: GameServer, role: Role, id: number): number {
  if (id === role.id) return FriendNotice.SELF;
  if (!player(server, role, id)) return FriendNotice.NOBODY;
  if (friendOf(role, id)) return FriendNotice.IS_FRIEND;
  if (role.friends.black.includes(id)) return FriendNotice.IS_BLACK;
  if (isFull(role)) return FriendNotice.FULL;
  return isFull(server.realRole(id)) ? FriendNotice.OTHER_FULL : 0;
}
export function befriend(server: GameServer, role: Role, id: number): void {
  addFriend(server, role, id);
  const other = server.realRole(id);
  if (other) addFriend(server, other, role.id);
}
function addFriend(server: GameServer, role: Role, id: number): void {
  if (friendOf(role, id)) return;
  const friend = { id, isSent: role.friends.formerlySent.includes(id), hasHeart: false };
  role.friends.list.push(friend);
  sendFriend(server, role, friend);
  removeRequest(server, role, id);
}
export function endFriendship(server: GameServer, role: Role, id: number): void {
  removeFriend(server, role, id);
  const other = server.realRole(id);
  if (other) removeFriend(server, other, role.id);
}
function removeFriend(server: GameServer, role: Role, id: number): void {
  const { friends } = role;
  const friend = friendOf(role, id);
  if (!friend) return;
  friends.list = friends.list.filter((one) => one !== friend);
  if (friend.isSent) friends.formerlySent.push(id);
  server.push(FriendDeleteCMD, { $_type: FriendLists.FRIENDS, $_role_id: id }, role);
  // The client shows a red dot for unsent hearts while fewer than `HEARTS` friends are marked as `isSent`. If the role
  // has already sent all hearts of the day, mark another friend instead of the removed one.
  const areAllSent = friends.sent >= FriendConst.HEARTS;
  const next = friend.isSent && areAllSent && friends.list.find(({ isSent }) => !isSent);
  if (!next) return;
  next.isSent = true;
  sendFriend(server, role, next);
}

/** Like `refusalFor`, but says why the role cannot add a player to its blacklist. */
function blockRefusal(server: GameServer, role: Role, id: number): number {
  const { black } = role.friends;
  if (id === role.id || !player(server, role, id)) return FriendNotice.NOBODY;
  if (black.includes(id)) return FriendNotice.IS_BLACK;
  return black.length >= FriendConst.$_BLACK_MAX_NUM ? FriendNotice.BLACK_FULL : 0;
}
/** Adds a player to the blacklist. Returns false if that is not possible. The role is then told the reason. */
export function block(server: GameServer, role: Role, id: number): boolean {
  const refusal = blockRefusal(server, role, id);
  const $_info = listEntry(server, role, id);
  if (refusal || !$_info) {
    sendResult(server, role, refusal);
    return false;
  }
  endFriendship(server, role, id);
  role.friends.black.push(id);
  removeRequest(server, role, id);
  // Also remove the request from the other player's list, so that he cannot accept it.
  const other = server.realRole(id);
  if (other) removeRequest(server, other, role.id);
  server.push(FriendInfoCMD, { $_type: FriendLists.BLACK, $_info }, role);
  return true;
}

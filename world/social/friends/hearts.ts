import { FriendConst, FriendNotice } from '../../../src/social/friends/FriendConst';
import { findMoney, type Good } from '../../content/goods';
import { countDeed } from '../../core/deeds';
import { amountHeld, reward } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Friend, friendOf, sendFriend, sendLists, sendResult } from './lists';

// Friends send each other hearts, a currency

export const HEART = findMoney('friend_xin') as Good;
/** Returns the number of the player's hearts for the client. */
export const heartCount = (role: Role) => ({ $_num: amountHeld(role, HEART) });

export function sendHeart(server: GameServer, role: Role, friend: Friend): void {
  if (friend.isSent) return;
  if (role.friends.sent >= FriendConst.HEARTS) {
    sendResult(server, role, FriendNotice.HEARTS_SENT);
    return;
  }
  friend.isSent = true;
  role.friends.sent++;
  countDeed(server, role, 'heart');
  const other = server.realRole(friend.id);
  const otherSide = other && friendOf(other, role.id);
  if (otherSide) addHeart(server, other, otherSide);
  sendFriend(server, role, friend);
}
/** Records that a friend has sent the role a heart. */
export function addHeart(server: GameServer, role: Role, friend: Friend): void {
  friend.hasHeart = true;
  sendFriend(server, role, friend);
}

/** Gives the role the hearts that these friends have sent. Returns false if there are none. */
function collect(server: GameServer, role: Role, friends: readonly Friend[]): boolean {
  const waiting = friends.filter(({ hasHeart }) => hasHeart);
  for (const friend of waiting) friend.hasHeart = false;
  if (waiting.length) reward(server, role, `friend_xin,${waiting.length}`);
  return waiting.length > 0;
}
export function collectHeart(server: GameServer, role: Role, friend: Friend): void {
  if (collect(server, role, [friend])) sendFriend(server, role, friend);
}
export function collectAllHearts(server: GameServer, role: Role): void {
  if (!collect(server, role, role.friends.list)) sendResult(server, role, FriendNotice.NO_HEARTS);
  sendLists(server, role);
}

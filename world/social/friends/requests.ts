import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { FriendNotice } from '../../../src/social/friends/FriendConst';
import { FriendNoticeCMD } from '../../../src/social/friends/messages';
import { isOpen } from '../../core/gates';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { befriend, refusalFor } from './friendships';
import { friendOf, hasRequestFrom, removeRequest, requestEntry, sendResult } from './lists';

// Friend requests

export const MAX_REQUESTS = 30;
/** Seconds until a simulated player answers a friend request. */
const ANSWER_DELAY = 10;

/** Sends a friend request to a player, and tells the role the result. */
export function requestFriendship(server: GameServer, role: Role, id: number): void {
  const refusal = isOpen(server, role, OpenCVO.FRIENDS) ? refusalFor(server, role, id) : FriendNotice.NOBODY;
  sendResult(server, role, refusal, id);
  if (refusal) return;
  const other = server.realRole(id);
  if (hasRequestFrom(role, id)) befriend(server, role, id);
  else if (!other) {
    if (!role.friends.asked.includes(id)) role.friends.asked.push(id);
    server.after(ANSWER_DELAY, () => acceptAsSimulatedPlayers(server, role));
  } else if (!other.friends.black.includes(role.id)) addRequest(server, other, role.id);
}
/** Makes the simulated players accept the friend requests of the role. */
function acceptAsSimulatedPlayers(server: GameServer, role: Role): void {
  const { asked } = role.friends;
  role.friends.asked = [];
  for (const id of asked) if (!refusalFor(server, role, id)) befriend(server, role, id);
}

/** Adds a request to the list of the role that receives it. `id` is the player who has sent it. */
export function addRequest(server: GameServer, role: Role, id: number): void {
  const { requests } = role.friends;
  if (hasRequestFrom(role, id)) return;
  if (requests.length >= MAX_REQUESTS) {
    if (!server.realRole(id)) return;
    // Make room for the request of a real player, because he has been told that it was sent.
    const replaced = requests.find((request) => !server.realRole(request.id)) ?? requests[0];
    removeRequest(server, role, replaced.id);
  }
  const request = { id, time: server.seconds };
  role.friends.requests.push(request);
  const entry = requestEntry(server, role, request);
  if (entry) server.push(FriendNoticeCMD, entry, role);
}
/**
 * Accepts or rejects the request of a player, or all requests if `id` is 0. Returns false if some requests are kept,
 * because the list of friends is full. The player can accept them later.
 */
export function answerRequests(server: GameServer, role: Role, id: number, isAccepted: boolean): boolean {
  const { requests } = role.friends;
  const chosen = requests.filter((request) => !id || request.id === id);
  let firstRefusal = 0;
  for (const request of isAccepted ? chosen : []) {
    const refusal = refusalFor(server, role, request.id);
    if (!refusal) befriend(server, role, request.id);
    firstRefusal ||= refusal;
  }
  if (firstRefusal) sendResult(server, role, firstRefusal, id);
  const kept = firstRefusal === FriendNotice.FULL ? chosen.filter((request) => !friendOf(role, request.id)) : [];
  role.friends.requests = role.friends.requests.filter((one) => kept.includes(one) || !chosen.includes(one));
  return !kept.length;
}

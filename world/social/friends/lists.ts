import { FriendConst, FriendLists } from '../../../src/social/friends/FriendConst';
import {
  FriendInfoCMD,
  FriendInfoListCMD,
  FriendReqListCMD,
  FriendReqResult,
  FriendResCMD,
} from '../../../src/social/friends/messages';
import { FriendInfo } from '../../../src/social/friends/records';
import { type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

// The lists of a role: its friends, the requests that it has received, and its blacklist

export interface Friend {
  id: number;
  /** True if the role has sent this friend a heart today. Exception: see `removeFriend`. */
  isSent: boolean;
  /** True if this friend has sent a heart that the role has not collected yet. */
  hasHeart: boolean;
}
/** A friend request, and when it arrived, in server seconds. */
interface FriendRequest {
  id: number;
  time: number;
}
declare module '../../server/World' {
  interface Role {
    friends: {
      list: Friend[];
      requests: FriendRequest[];
      /** Ids of the players in the blacklist. */
      black: number[];
      /** Ids of simulated players to whom the role has sent a request, and who have not answered yet. */
      asked: number[];
      /** Number of hearts that the role has sent today. */
      sent: number;
      /**
       * Ids of players who got a heart today and then stopped being friends. They cannot get another one today if they
       * become friends again.
       */
      formerlySent: number[];
    };
  }
}

export const friendOf = (role: Role, id: number): Friend | undefined => role.friends.list.find((one) => one.id === id);
export const hasRequestFrom = (role: Role, id: number): boolean => role.friends.requests.some((one) => one.id === id);
/** `role` is undefined for a simulated player. His list is never full. */
export const isFull = (role: Role | undefined): boolean =>
  !!role && role.friends.list.length >= FriendConst.$_FRIEND_MAX_NUM;

/** Converts a player to the form in which messages contain him. `fields` adds fields that only some messages have. */
function friendInfo(one: Player, fields: Partial<FriendInfo>): FriendInfo {
  return new FriendInfo({
    $_role_id: one.id,
    $_name: one.name,
    $_level: one.level,
    $_role_fc: one.power,
    $_titleId: one.title,
    $_sex: one.sex,
    $_icon: one.portrait,
    $_icon_back: one.frame,
    ...fields,
  });
}
/** Returns a player who is not in one of the lists for the client. */
export const strangerInfo = (one: Player): FriendInfo => friendInfo(one, { $_is_online: one.isOnline });
/** Returns a friend, or a player in the blacklist, for the client. Undefined if he does not exist any more. */
export function listEntry(
  server: GameServer,
  role: Role,
  id: number,
  fields: Partial<FriendInfo> = {},
): FriendInfo | undefined {
  const one = player(server, role, id);
  return one && friendInfo(one, { $_is_online: one.isOnline, $_online_time: one.seen, ...fields });
}
const friendEntry = (server: GameServer, role: Role, { id, isSent, hasHeart }: Friend) =>
  listEntry(server, role, id, { $_is_send: isSent, $_is_get: !hasHeart });
/** Returns a friend request for the client. Undefined if the player does not exist any more. */
export function requestEntry(server: GameServer, role: Role, { id, time }: FriendRequest): FriendInfo | undefined {
  const one = player(server, role, id);
  return one && friendInfo(one, { $_req_time: time });
}

/** Sends the friends and the blacklist. */
export function sendLists(server: GameServer, role: Role): void {
  const $_friends = role.friends.list.flatMap((friend) => friendEntry(server, role, friend) ?? []);
  const $_blacks = role.friends.black.flatMap((id) => listEntry(server, role, id) ?? []);
  server.push(FriendInfoListCMD, { $_friends, $_blacks }, role);
}
/** Sends a friend who is new or has changed. */
export function sendFriend(server: GameServer, role: Role, friend: Friend): void {
  const $_info = friendEntry(server, role, friend);
  if ($_info) server.push(FriendInfoCMD, { $_type: FriendLists.FRIENDS, $_info }, role);
}
export function sendRequests(server: GameServer, role: Role): void {
  const $_list = role.friends.requests.flatMap((request) => requestEntry(server, role, request) ?? []);
  server.push(FriendReqListCMD, { $_list }, role);
}
/** Removes a request that the role has received from, or sent to, this player. */
export function removeRequest(server: GameServer, role: Role, id: number): void {
  const { friends } = role;
  friends.asked = friends.asked.filter((one) => one !== id);
  if (!hasRequestFrom(role, id)) return;
  friends.requests = friends.requests.filter((request) => request.id !== id);
  server.push(FriendResCMD, { $_role_id: id }, role);
}
/**
 * Tells the client the result of a friend request or of another action: 0 if it succeeded, otherwise the reason why not,
 * a value of `FriendNotice`.
 */
export function sendResult(server: GameServer, role: Role, refusal: number, $_role_id = 0): void {
  server.push(FriendReqResult, { $_result: refusal, $_role_id }, role);
}

import { TitleDressCMD } from '../../../src/growth/titles/messages';
import { RoleIconSwitchCMD } from '../../../src/login/portrait/messages';
import { ConfigeRenameCMD } from '../../../src/login/settings/messages';
import { FriendConst, FriendLists, FriendNotice } from '../../../src/social/friends/FriendConst';
import {
  FriendAddBlackCMD,
  FriendDeleteCMD,
  FriendInfoCMD,
  FriendInfoListCMD,
  FriendNoticeCMD,
  FriendRecommandCMD,
  FriendReqCMD,
  FriendReqListCMD,
  FriendReqResult,
  FriendResCMD,
  FriendSearchCMD,
  FriendXinNumCMD,
} from '../../../src/social/friends/messages';
import { FriendInfo } from '../../../src/social/friends/records';
import { opensAt } from '../../content/curve';
import { findMoney, type Good } from '../../content/goods';
import { pseudoRandom } from '../../content/pseudoRandom';
import { adminCommands } from '../../core/admin';
import { countDeed } from '../../core/deeds';
import { playing } from '../../core/notices';
import { type Player, player as playerOf, players } from '../../core/players';
import { amountHeld, reward } from '../../core/values';
import { followThings } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

interface Friend {
  id: number;
  /** True if the role has sent this friend a heart today. Exception: see `endFriendship`. */
  isSent: boolean;
  /** True if this friend has sent a heart that the role has not collected yet. */
  hasHeart: boolean;
}
declare module '../../server/World' {
  interface Role {
    friends: {
      list: Friend[];
      /** Received friend requests, and when they arrived, in server seconds. */
      requests: { id: number; time: number }[];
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

const { $_FRIEND_MAX_NUM, $_BLACK_MAX_NUM, HEARTS } = FriendConst;
const { FRIENDS, BLACK } = FriendLists;
const UNLOCK_RULE = 31;
/** Number of players who are recommended at once. */
const RECOMMENDED_COUNT = 8;
const MAX_REQUESTS = 30;
/** Seconds until a simulated player answers a friend request. */
const ANSWER_DELAY = 10;
const HEART = findMoney('friend_xin') as Good;

const isOpen = (role: Role) => role.values.f_level >= opensAt(UNLOCK_RULE);
const without = <T extends { id: number }>(list: readonly T[], id: number) => list.filter((one) => one.id !== id);

/** Converts a player to the form in which messages contain him. `fields` adds fields that only some messages have. */
function friendInfo(one: Player, fields: Partial<FriendInfo> = {}): FriendInfo {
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

export const friendServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('friends', () => ({ list: [], requests: [], black: [], asked: [], sent: 0, formerlySent: [] }));

  const friendOf = (role: Role, id: number) => role.friends.list.find((friend) => friend.id === id);
  /**
   * Tells the client the result of a friend request or of another action: 0 if it succeeded, otherwise the reason why
   * not, a value of `FriendNotice`.
   */
  const sendResult = (role: Role, $_result: number, $_role_id = 0) =>
    push(FriendReqResult, { $_result, $_role_id }, role);

  // Data for the client

  /** Returns a list with the player, or an empty list if he does not exist any more. */
  const listedPlayer = (role: Role, id: number, fields: Partial<FriendInfo> = {}) => {
    const one = playerOf(server, role, id);
    return one ? [friendInfo(one, { $_is_online: one.isOnline, $_online_time: one.seen, ...fields })] : [];
  };
  const requestInfo = (role: Role, { id, time }: { id: number; time: number }) => {
    const one = playerOf(server, role, id);
    return one ? [friendInfo(one, { $_req_time: time })] : [];
  };
  const foundInfo = (one: Player) => friendInfo(one, { $_is_online: one.isOnline });
  const friendRow = (role: Role, { id, isSent, hasHeart }: Friend) =>
    listedPlayer(role, id, { $_is_send: isSent, $_is_get: !hasHeart });
  const sendFriend = (role: Role, friend: Friend) => {
    for (const $_info of friendRow(role, friend)) push(FriendInfoCMD, { $_type: FRIENDS, $_info }, role);
  };
  const sendLists = (role: Role) => {
    const $_friends = role.friends.list.flatMap((friend) => friendRow(role, friend));
    push(FriendInfoListCMD, { $_friends, $_blacks: role.friends.black.flatMap((id) => listedPlayer(role, id)) }, role);
  };
  const sendRequests = (role: Role) => {
    const $_list = role.friends.requests.flatMap((request) => requestInfo(role, request));
    push(FriendReqListCMD, { $_list }, role);
  };
  const hearts = (role: Role) => ({ $_num: amountHeld(role, HEART) });
  onEnter((role) => {
    sendLists(role);
    sendRequests(role);
    push(FriendXinNumCMD, hearts(role), role);
  });
  followThings(server, (role, thing) => {
    if (thing.item === HEART.id) push(FriendXinNumCMD, hearts(role), role);
  });

  // Friendships. If both players are real, each of them has the other one in his list.

  const addFriend = (role: Role, id: number) => {
    const friend = { id, isSent: role.friends.formerlySent.includes(id), hasHeart: false };
    role.friends.list.push(friend);
    sendFriend(role, friend);
    removeRequest(role, id);
  };
  const removeRequest = (role: Role, id: number) => {
    role.friends.asked = role.friends.asked.filter((one) => one !== id);
    if (!role.friends.requests.some((request) => request.id === id)) return;
    role.friends.requests = without(role.friends.requests, id);
    push(FriendResCMD, { $_role_id: id }, role);
  };
  const befriend = (role: Role, id: number) => {
    if (!friendOf(role, id)) addFriend(role, id);
    const other = server.realRole(id);
    if (other && !friendOf(other, role.id)) addFriend(other, role.id);
  };
  const endFriendship = (role: Role, id: number) => {
    const removeFriend = (one: Role, from: number) => {
      const friend = friendOf(one, from);
      if (!friend) return;
      one.friends.list = without(one.friends.list, from);
      if (friend.isSent) one.friends.formerlySent.push(from);
      push(FriendDeleteCMD, { $_type: FRIENDS, $_role_id: from }, one);
      // The client shows a red dot for unsent hearts while fewer than `HEARTS` friends are marked as `isSent`. If the
      // role has already sent all hearts of the day, mark another friend instead of the removed one.
      const next = friend.isSent && one.friends.sent >= HEARTS && one.friends.list.find(({ isSent }) => !isSent);
      if (!next) return;
      next.isSent = true;
      sendFriend(one, next);
    };
    removeFriend(role, id);
    const other = server.realRole(id);
    if (other) removeFriend(other, role.id);
  };
  const isFull = (role: Role | undefined) => !!role && role.friends.list.length >= $_FRIEND_MAX_NUM;

  const isStranger = (role: Role, { id }: Player) => {
    const { black, asked, requests } = role.friends;
    return !friendOf(role, id) && ![...black, ...asked, ...requests.map((request) => request.id)].includes(id);
  };
  /** Returns a random selection of players whose power is similar to that of the role. */
  const recommended = (role: Role): Player[] => {
    const strangers = players(server, role).filter((one) => isStranger(role, one));
    const firstWeaker = strangers.findIndex(({ power }) => power <= role.values.f_fight);
    const from = Math.max(0, Math.min(firstWeaker < 0 ? strangers.length : firstWeaker, strangers.length - 20) - 20);
    return strangers
      .slice(from, from + 40)
      .map((one) => ({ one, priority: server.random() + Number(one.isOnline) }))
      .sort((a, b) => b.priority - a.priority)
      .slice(0, RECOMMENDED_COUNT)
      .map(({ one }) => one);
  };

  answer(FriendSearchCMD, (role, { $_content }) => {
    const name = $_content.trim();
    if (!name) {
      push(FriendRecommandCMD, { $_list: recommended(role).map(foundInfo) }, role);
      return;
    }
    const candidates = players(server, role);
    const one =
      candidates.find((one) => one.name === name || `${one.id}` === name) ??
      candidates.find((one) => one.name.includes(name));
    if (one) return foundInfo(one);
    sendResult(role, FriendNotice.NOBODY);
  });

  /** Returns the value of `FriendNotice` that says why the two players cannot become friends, or 0 if they can. */
  const refusal = (role: Role, id: number): number => {
    if (id === role.id) return FriendNotice.SELF;
    if (!playerOf(server, role, id)) return FriendNotice.NOBODY;
    if (friendOf(role, id)) return FriendNotice.IS_FRIEND;
    if (role.friends.black.includes(id)) return FriendNotice.IS_BLACK;
    if (isFull(role)) return FriendNotice.FULL;
    return isFull(server.realRole(id)) ? FriendNotice.OTHER_FULL : 0;
  };
  /** Makes the simulated players accept the friend requests of the role. */
  const acceptRequests = (role: Role) => {
    const { asked } = role.friends;
    role.friends.asked = [];
    for (const id of asked) if (!refusal(role, id)) befriend(role, id);
  };
  answer(FriendReqCMD, (role, { $_role_id: id }) => {
    const reason = isOpen(role) ? refusal(role, id) : FriendNotice.NOBODY;
    sendResult(role, reason, id);
    if (reason) return;
    const other = server.realRole(id);
    if (role.friends.requests.some((request) => request.id === id)) befriend(role, id);
    else if (!other) {
      if (!role.friends.asked.includes(id)) role.friends.asked.push(id);
      server.after(ANSWER_DELAY, () => acceptRequests(role));
    } else if (!other.friends.black.includes(role.id)) addRequest(other, role.id);
  });
  /** Adds a friend request to a player's list. */
  const addRequest = (role: Role, id: number) => {
    const { requests } = role.friends;
    if (requests.some((request) => request.id === id)) return;
    if (requests.length >= MAX_REQUESTS) {
      if (!server.realRole(id)) return;
      // Make room for the request of a real player, because he has been told that it was sent.
      const replaced = requests.find((request) => !server.realRole(request.id)) ?? requests[0];
      removeRequest(role, replaced.id);
    }
    const request = { id, time: server.seconds };
    role.friends.requests.push(request);
    for (const row of requestInfo(role, request)) push(FriendNoticeCMD, row, role);
  };

  answer(FriendResCMD, (role, { $_role_id, $_type }) => {
    const { requests } = role.friends;
    const chosen = $_role_id ? requests.filter(({ id }) => id === $_role_id) : requests;
    let firstReason = 0;
    for (const { id } of $_type === 1 ? [...chosen] : []) {
      const reason = refusal(role, id);
      if (!reason) befriend(role, id);
      firstReason ||= reason;
    }
    if (firstReason) sendResult(role, firstReason, $_role_id);
    // If the friend list is full, keep the remaining requests, so that the player can accept them later.
    const kept = firstReason === FriendNotice.FULL ? chosen.filter(({ id }) => !friendOf(role, id)) : [];
    role.friends.requests = role.friends.requests.filter((one) => kept.includes(one) || !chosen.includes(one));
    if (!kept.length) return { $_role_id };
    sendRequests(role);
  });

  answer(FriendDeleteCMD, (role, { $_type, $_role_id }) => {
    if ($_type === FRIENDS) endFriendship(role, $_role_id);
    else role.friends.black = role.friends.black.filter((id) => id !== $_role_id);
    return { $_type, $_role_id };
  });
  answer(FriendAddBlackCMD, (role, { $_role_id: id }) => {
    const { black } = role.friends;
    const [info] = id === role.id ? [] : listedPlayer(role, id);
    if (!info || black.includes(id)) return sendResult(role, info ? FriendNotice.IS_BLACK : FriendNotice.NOBODY);
    if (black.length >= $_BLACK_MAX_NUM) return sendResult(role, FriendNotice.BLACK_FULL);
    endFriendship(role, id);
    black.push(id);
    removeRequest(role, id);
    // Also remove the request from the other player's list, so that he cannot accept it.
    const other = server.realRole(id);
    if (other) removeRequest(other, role.id);
    push(FriendInfoCMD, { $_type: BLACK, $_info: info }, role);
    return { $_role_id: id };
  });

  // Hearts

  const sendHeart = (role: Role, friend: Friend): boolean => {
    if (friend.isSent || role.friends.sent >= HEARTS) return false;
    friend.isSent = true;
    role.friends.sent++;
    countDeed(server, role, 'heart');
    const other = server.realRole(friend.id);
    const otherSide = other && friendOf(other, role.id);
    if (otherSide) {
      otherSide.hasHeart = true;
      sendFriend(other, otherSide);
    }
    return true;
  };
  const collectHeart = (role: Role, friends: readonly Friend[]): boolean => {
    const waiting = friends.filter(({ hasHeart }) => hasHeart);
    for (const friend of waiting) friend.hasHeart = false;
    if (waiting.length) reward(server, role, `friend_xin,${waiting.length}`);
    return waiting.length > 0;
  };
  answer(FriendXinNumCMD, (role, { $_type, $_roleID }) => {
    const friend = friendOf(role, $_roleID);
    if (friend) {
      const isDone = $_type === 1 ? sendHeart(role, friend) : collectHeart(role, [friend]);
      if (isDone) sendFriend(role, friend);
      else if ($_type === 1 && !friend.isSent) sendResult(role, FriendNotice.HEARTS_SENT);
    } else if (!$_roleID) {
      // The id 0 collects the hearts of all friends. The client also sends it if hearts can only be sent.
      if (!collectHeart(role, role.friends.list)) sendResult(role, FriendNotice.NO_HEARTS);
      sendLists(role);
    }
    return hearts(role);
  });
  eachDay((role) => {
    role.friends.sent = 0;
    role.friends.formerlySent = [];
    for (const friend of role.friends.list) friend.isSent = false;
    sendLists(role);
  });

  // Changes of real players that their friends see

  /** The data of each real player that his friends have received last, as JSON. */
  const lastTold = new WeakMap<Role, string>();
  /**
   * Tells the friends of a real player who are in the game if he has entered or left it, or if his name, portrait, title
   * or strength has changed.
   */
  const informFriends = (role: Role) => {
    const one = playerOf(server, role, role.id);
    if (!one) return;
    const told = JSON.stringify(foundInfo(one));
    const before = lastTold.get(role);
    lastTold.set(role, told);
    // If the player is offline, his friends received his current data when they logged in.
    if (told === before || (!before && !one.isOnline)) return;
    for (const other of playing(server)) {
      const friend = friendOf(other, role.id);
      if (friend) sendFriend(other, friend);
    }
  };
  onEnter(informFriends);
  for (const type of [ConfigeRenameCMD, RoleIconSwitchCMD, TitleDressCMD]) server.afterRequest(type, informFriends);
  // No event reports that a player has left or become stronger, so check once a minute.
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const role of server.world.roles) if (role.server === serverId) informFriends(role);
  });

  // Events caused by simulated players

  /** Returns true in one minute of each day. Which minute it is depends on the keys. */
  const isMinuteOf = (minute: number, ...keys: number[]) => Math.floor(pseudoRandom(...keys) * 1440) === minute % 1440;
  eachMinute((serverId, minute) => {
    // Every hour, different simulated players are online, so send the friend lists again.
    if (minute % 60 === 0) for (const role of playing(server)) if (role.server === serverId) sendLists(role);
    for (const role of server.world.roles) {
      if (role.server !== serverId || !isOpen(role)) continue;
      for (const friend of role.friends.list) {
        if (friend.hasHeart || server.realRole(friend.id) || !isMinuteOf(minute, role.id, friend.id)) continue;
        friend.hasHeart = true;
        sendFriend(role, friend);
      }
      for (const n of [1, 2]) {
        if (!isMinuteOf(minute, role.id, n) || isFull(role)) continue;
        const [stranger] = recommended(role).filter(({ id }) => !server.realRole(id));
        if (stranger) addRequest(role, stranger.id);
      }
    }
  });

  /** The higher the level of a test role, the more friends it has. Half of the friends have sent a heart today. */
  onGrowTo((role, level) => {
    const all = players(server, role).filter(({ id }) => !server.realRole(id));
    const count = Math.min(all.length, Math.max(6, Math.round(level / 3)));
    const friends = all.filter((_, i) => i % Math.floor(all.length / (count + 3)) === 0);
    const list = friends.slice(0, count).map(({ id }, i) => ({ id, isSent: false, hasHeart: i % 2 === 0 }));
    const [black, ...asking] = friends.slice(count).map(({ id }) => id);
    const requests = asking.map((id, i) => ({ id, time: server.seconds - 3600 * (i + 1) }));
    role.friends = { list, requests, black: black ? [black] : [], asked: [], sent: 0, formerlySent: [] };
  });

  server.onCollect('claim', ({ role, ask }) => {
    ask(FriendResCMD, { $_role_id: 0, $_type: 1 });
    for (const { id: $_roleID } of role.friends.list) ask(FriendXinNumCMD, { $_type: 2, $_roleID });
  });
};

adminCommands.push({
  type: '社交',
  cmd: 'friend',
  desc: '好友申请 数量',
  example: 'friend 3',
  run(server: GameServer, role: Role, count: number) {
    if (!(count >= 1 && count <= MAX_REQUESTS)) return `1 ~ ${MAX_REQUESTS}`;
    const strangers = players(server, role).filter(({ id }) => !role.friends.list.some((friend) => friend.id === id));
    role.friends.requests = strangers.slice(0, count).map(({ id }) => ({ id, time: server.seconds }));
    const $_list = strangers.slice(0, count).map((one) => friendInfo(one, { $_req_time: server.seconds }));
    server.push(FriendReqListCMD, { $_list }, role);
    return `${count}`;
  },
});

import { expect, test } from 'vitest';
import { players } from '../../../world/core/players';
import { growTo } from '../../../world/core/testers';
import { setName } from '../../../world/core/values';
import type { Role } from '../../../world/server/World';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { type Game, play } from '../../testing/play';
import { FriendConst, FriendLists } from './FriendConst';
import { FriendAddBlackCMD, FriendReqCMD, FriendResCMD, FriendXinNumCMD } from './messages';
import { FriendInfo } from './records';
import { f_sortList } from './views/FriendList';

const [FRIENDS, ADD, REQUESTS] = [1, 2, 3];
const model = () => models.f_getFriend();
const ids = (list: readonly FriendInfo[]) => list.map(({ $_role_id }) => $_role_id);
const isRed = () => models.red.f_isRed(RedId.FRIENDS);
const playerAt = (game: Game, i: number) => players(game.world, game.role)[i];
const friendsAt = (game: Game, ...indices: number[]) =>
  indices.map((i) => ({ id: playerAt(game, i).id, isSent: false, hasHeart: false }));

/** Starts a game in which the role has these friends. The numbers are indices in the list of players on the server. */
async function playWith(...indices: number[]): Promise<Game> {
  const game = await play({ level: 20, login: false });
  game.role.friends.list = friendsAt(game, ...indices);
  game.enter();
  return game;
}
/** Creates another real player on the same server. */
function realPlayer(game: Game, name: string): Role {
  const other = game.world.newRole(name, game.role.server, name);
  other.values.f_level = 20;
  return other;
}

test('a simulated player accepts a friend request after some seconds, and players can be found by name', async () => {
  const game = await play({ level: 20 });
  game.open(ViewId.FRIENDS, ADD);
  game.run();
  const countBefore = game.server.received(FriendReqCMD).length;
  game.tap('$_add');
  const [{ $_role_id }] = game.server.received(FriendReqCMD).slice(countBefore);
  expect([game.sees('已申请'), model().f_isFriend($_role_id)]).toEqual([true, false]);
  game.run(30_000);
  expect([model().f_isFriend($_role_id), isRed()]).toEqual([true, true]);
  game.type('$_input', playerAt(game, 7).name);
  game.tap('$_search');
  expect([game.sees('查找结果'), game.text('$_name')]).toEqual([true, playerAt(game, 7).name]);
  game.type('$_input', '谁也不是');
  game.tap('$_search');
  expect(game.toasts()).toEqual(['没有找到这位玩家']);
});

test('two real players can be friends until one of them blocks the other', async () => {
  const game = await play({ level: 20 });
  const other = realPlayer(game, '甲');
  game.world.askAs(other, FriendReqCMD, { $_role_id: game.role.id });
  game.run();
  expect([ids(model().f_getFriendReq), isRed()]).toEqual([[other.id], true]);
  game.open(ViewId.FRIENDS, REQUESTS);
  game.tap('同意');
  expect([ids(model().f_getFriends), other.friends.list.map(({ id }) => id)]).toEqual([[other.id], [game.role.id]]);
  expect(model().f_getFriendReq).toEqual([]);

  game.world.askAs(other, FriendXinNumCMD, { $_type: 1, $_roleID: game.role.id });
  game.run();
  expect(model().f_getFriends[0].$_is_get).toBe(false);
  controls.$_friend.f_getXinOne(other.id);
  controls.$_friend.f_sendXinOne(other.id);
  game.run();
  expect(model().f_xinNum).toBe(1);
  expect(other.friends.list[0].hasHeart).toBe(true);
  expect(isRed()).toBe(false);

  game.world.askAs(other, FriendAddBlackCMD, { $_role_id: game.role.id });
  game.run();
  expect(model().f_getFriends).toEqual([]);
  // A player who has blocked somebody receives no request from him.
  controls.$_friend.f_friendReq(other.id);
  game.run();
  expect(other.friends.requests).toEqual([]);
});

test('the friend list updates when a friend enters or leaves the game', async () => {
  const game = await play({ level: 20 });
  const friend = realPlayer(game, '甲');
  game.world.askAs(friend, FriendReqCMD, { $_role_id: game.role.id });
  controls.$_friend.f_friendAccept(0);
  game.open(ViewId.FRIENDS);
  game.run();
  expect(game.sees('在线')).toBe(false);
  const connection = game.world.accept({ send() {}, close() {} });
  for (const session of game.world.sessions) if (!session.role) game.world.enter(session, friend);
  game.run();
  expect(game.sees('在线')).toBe(true);
  connection.end();
  game.run(90_000);
  expect(game.sees('在线')).toBe(false);
});

test('the friend list shows a new name of a friend while it is open', async () => {
  const game = await play({ level: 20 });
  const friend = realPlayer(game, '甲');
  game.world.askAs(friend, FriendReqCMD, { $_role_id: game.role.id });
  controls.$_friend.f_friendAccept(0);
  const connection = game.world.accept({ send() {}, close() {} });
  for (const session of game.world.sessions) if (!session.role) game.world.enter(session, friend);
  game.open(ViewId.FRIENDS);
  expect(game.text('$_name')).toBe('甲');
  setName(game.world, friend, '乙');
  game.run(90_000);
  expect(game.text('$_name')).toBe('乙');
  connection.end();
});

test('one button collects all hearts, and has a red dot as long as hearts can be sent', async () => {
  const game = await playWith(...Array.from({ length: 35 }, (_, i) => i));
  game.role.friends.list[3].hasHeart = true;
  game.open(ViewId.FRIENDS);
  game.tap('$_collectAll');
  expect(game.text('$_heartTxt')).toBe('1');
  expect(game.role.friends.sent).toBe(0);
  expect(isRed()).toBe(true);
  game.run(1000);
  game.tap('$_collectAll');
  expect(game.toasts()).toEqual(['没有可领取的友情之心，每天可赠送30位好友']);
  const sent = model().f_getFriends.slice(0, FriendConst.HEARTS);
  for (const { $_role_id } of sent) controls.$_friend.f_sendXinOne($_role_id);
  game.run();
  game.tap('$_collectAll');
  expect(game.toasts()).toEqual(['没有可领取的友情之心，每天可赠送30位好友']);
  expect(game.role.deeds.heart).toBe(30);
  expect(isRed()).toBe(false);
  // After removing a friend who got a heart, the player cannot send another heart today.
  controls.$_friend.f_deleteFriend(FriendLists.FRIENDS, sent[0].$_role_id);
  game.run();
  expect([model().f_getFriends.length, isRed()]).toEqual([34, false]);
});

test('a friend who got a heart today gets no second one after the friendship has ended and begun again', async () => {
  const game = await play({ level: 20 });
  const other = realPlayer(game, '甲');
  const befriend = () => {
    // In the open tab, the row of a player stays marked after a request to him.
    game.open(ViewId.FRIENDS, FRIENDS);
    game.open(ViewId.FRIENDS, ADD);
    game.type('$_input', '甲');
    game.tap('$_search');
    game.tap('加为好友');
    game.world.askAs(other, FriendResCMD, { $_role_id: game.role.id, $_type: 1 });
    game.run();
  };
  befriend();
  controls.$_friend.f_sendXinOne(other.id);
  controls.$_friend.f_deleteFriend(FriendLists.FRIENDS, other.id);
  game.run();
  befriend();
  expect(model().f_getFriends.map(({ $_is_send }) => $_is_send)).toEqual([true]);
  controls.$_friend.f_sendXinOne(other.id);
  game.run();
  expect([game.role.friends.sent, game.role.deeds.heart]).toEqual([1, 1]);
});

test('a button of the friend list lets the player remove friends until he changes the tab', async () => {
  const game = await playWith(3, 8);
  game.open(ViewId.FRIENDS);
  expect([game.sees('$_chat'), game.sees('$_part')]).toEqual([true, false]);
  game.tap('$_delete');
  expect([game.sees('$_chat'), game.sees('$_part')]).toEqual([false, true]);
  const [first] = f_sortList(model().f_getFriends, true);
  game.tap('$_part');
  expect([model().f_isFriend(first.$_role_id), model().f_getFriends.length]).toEqual([false, 1]);
  // When the player changes the tab, the buttons to remove friends disappear.
  game.open(ViewId.FRIENDS, ADD);
  game.open(ViewId.FRIENDS, FRIENDS);
  expect(model().f_getFriendDeleteState).toBe(false);
});

test('online and strong friends are at the top of the friend list, but at the bottom while the player removes friends', () => {
  const friend = ($_role_fc: number, $_is_online: boolean) => new FriendInfo({ $_role_fc, $_is_online });
  const friends = [friend(500, true), friend(900, false), friend(700, true)];
  const powers = (isRemoving: boolean) => f_sortList(friends, isRemoving).map((one) => one.$_role_fc);
  expect([powers(false), powers(true)]).toEqual([
    [700, 500, 900],
    [900, 500, 700],
  ]);
});

test('the player can accept all requests at once, as far as his friend list has room', async () => {
  const game = await playWith(...Array.from({ length: 48 }, (_, i) => i));
  game.role.friends.requests = [60, 61, 62].map((i) => ({ id: playerAt(game, i).id, time: game.world.seconds }));
  controls.$_friend.f_friendAccept(0);
  game.run();
  expect(model().f_getFriends).toHaveLength(50);
  expect(model().f_getFriendReq).toHaveLength(1);
  expect(game.toasts()).toEqual(['你的好友已满']);
  controls.$_friend.f_friendReject(0);
  game.run();
  expect([model().f_getFriendReq.length, game.server.received(FriendResCMD).length]).toEqual([0, 2]);
});

test("a real player's request replaces the oldest one if the list of requests is full", async () => {
  const game = await play({ level: 20, login: false });
  game.role.friends.requests = players(game.world, game.role)
    .slice(0, 30)
    .map(({ id }) => ({ id, time: game.world.seconds }));
  const [, ...others] = game.role.friends.requests.map(({ id }) => id);
  game.enter();
  const other = realPlayer(game, '甲');
  game.world.askAs(other, FriendReqCMD, { $_role_id: game.role.id });
  game.run();
  expect(ids(model().f_getFriendReq)).toEqual([...others, other.id]);
});

test('a player on the black list cannot be a friend', async () => {
  const game = await playWith(4);
  const { id } = playerAt(game, 4);
  model().f_addBlack(id);
  game.run();
  expect(model().f_isBlack(id)).toBe(true);
  expect(model().f_isFriend(id)).toBe(false);
  expect(game.toasts()).toEqual(['已加入黑名单']);
  model().f_addBlack(id);
  controls.$_friend.f_friendReq(id);
  expect(game.toasts()).toEqual(['他已经在黑名单中了']);
  controls.$_friend.f_deleteFriend(FriendLists.BLACK, id);
  game.run();
  expect(model().f_isBlack(id)).toBe(false);
});

test('the player cannot accept a request from somebody who has blocked him since', async () => {
  const game = await play({ level: 20 });
  const other = realPlayer(game, '甲');
  game.world.askAs(other, FriendReqCMD, { $_role_id: game.role.id });
  game.world.askAs(other, FriendAddBlackCMD, { $_role_id: game.role.id });
  game.run();
  expect(model().f_getFriendReq).toEqual([]);
  controls.$_friend.f_friendAccept(other.id);
  game.run();
  expect([model().f_getFriends, other.friends.list]).toEqual([[], []]);
});

test('a test role receives hearts and friend requests during the day', async () => {
  const game = await play({ login: false });
  growTo(game.world, game.role, 7);
  game.enter();
  const count = () => {
    const { list, requests } = game.role.friends;
    return { hearts: list.filter(({ hasHeart }) => hasHeart).length, requests: requests.length };
  };
  const before = count();
  expect([model().f_getFriends.length > 10, before.requests > 0]).toEqual([true, true]);
  const { now } = game.world;
  game.world.now = () => now() + 24 * 60 * 60 * 1000;
  game.run(30_000);
  expect(count().hearts).toBeGreaterThan(before.hearts);
  expect(count().requests).toBe(before.requests + 2);
});

/*
 * Exercises the invitation list, the sharing helpers, the request for message permission, hero
 * share rewards and the share guide. Except for the tests of the random image and of `ShareInfo`,
 * each test starts a game with `play`. It then pushes server messages, changes values or taps
 * parts, and reads back the texts on the screen, the requests that the server received or the
 * calls to the platform. Red dots are read from `reds`, which a replacement of the red model
 * fills.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { setValues } from '../../../world/core/values';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { RedModel } from '../../home/red/RedModel';
import { type Game, isOpen, play } from '../../testing/play';
import { InvitedRoleInfoCMD, MyInviteListInitCMD, RewardShareGiftCMD } from './messages';
import { ERewardState, InvitedRoleInfo } from './records';
import { ShareConst } from './ShareConst';
import { ShareInfo } from './ShareInfo';
import { ShareSpeView } from './views/ShareView';

const { eValid, eNone, eGot } = ERewardState;
/**
 * In seconds, like `$_createTime`.
 */
const DAY = 86400;

/**
 * Last state set for each red dot. An id that was never set gives undefined, so a check for false
 * also proves that the dot was switched off explicitly.
 */
const reds = new Map<number, boolean>();
// Runs before the test body, so the replacement is registered before `play` is called. Clearing
// the map keeps a state from one test out of the next.
beforeEach(() => {
  reds.clear();
  class Reds extends RedModel {
    /**
     * Does not call the base method: the state is only recorded.
     */
    override f_setRed(id: number, isRed: boolean): void {
      reds.set(id, isRed);
    }
  }
  models.register('red', () => new Reds());
});

/** Returns an invited role that was created today and whose first reward has not been reached. */
function friend(n: number, values: Partial<InvitedRoleInfo> = {}): InvitedRoleInfo {
  // Read at each call and not once for the file, because `play` can be given another date.
  const $_createTime = serverSeconds();
  return new InvitedRoleInfo({
    $_roleId: n,
    $_nickName: `友${n}`,
    $_level: 5,
    $_createTime,
    $_state: eNone,
    ...values,
  });
}
function invite(game: Game, ...friends: InvitedRoleInfo[]): void {
  game.server.push(MyInviteListInitCMD, { $_list: friends });
}
/**
 * Reads the part of this name in the first `count` rows. `game.text` throws for a row that does
 * not exist, so a list that is too short fails the test.
 */
const rows = (game: Game, name: string, count: number) => Array.from({ length: count }, (_, i) => game.text(name, i));

it('shows five empty rows if the player has invited nobody', async () => {
  const game = await play();
  game.open(ViewId.SHARE);
  expect(rows(game, '$_name', 5)).toEqual(['好友1', '好友2', '好友3', '好友4', '好友5']);
  // Indexes start at 0, so this asks for a sixth row.
  expect(() => game.text('$_name', 5)).toThrow('Only 5');
  // The claim button of an empty row must not send a request.
  game.tap('$_gainImg');
  expect(game.server.received(InvitedRoleInfoCMD)).toEqual([]);
  game.tap('$_btnClose');
  expect(isOpen(ViewId.SHARE)).toBe(false);
});

it('puts invited roles with a claimable reward at the top of the list', async () => {
  const game = await play();
  game.open(ViewId.SHARE);
  const friends = [1, 2, 3, 4, 5, 6, 7].map((n) => friend(n, { $_state: n === 6 ? eValid : eNone }));
  invite(game, ...friends);
  // Role 6 moves to the front and the others keep their order, which pushes roles 5 and 7 out of
  // the five rows.
  expect(rows(game, '$_name', 5)).toEqual(['友6', '友1', '友2', '友3', '友4']);
  expect(() => game.text('$_name', 5)).toThrow('Only 5');
  // The red dot only depends on the first five roles that the server has sent.
  expect(reds.get(215)).toBe(false);
  // Role 5 is fifth in the pushed list, so its reward switches the dot on, which role 6 in sixth
  // place could not do. It also passes role 6 on the screen, since claimable roles keep the
  // server's order among themselves.
  game.server.push(InvitedRoleInfoCMD, friend(5, { $_state: eValid }));
  expect([game.text('$_name', 1), reds.get(215)]).toEqual(['友6', true]);
  expect(game.text('$_name', 0)).toBe('友5');
  game.close(ViewId.SHARE);

  // This view is created directly and not opened by its id, so the test must hide it itself. It
  // shows all seven roles in the server's order, without moving the claimable ones up.
  const view = new ShareSpeView();
  view.f_show();
  game.run(100);
  expect(rows(game, '$_name', 7)).toEqual(friends.map((f) => f.$_nickName));
  game.server.push(InvitedRoleInfoCMD, friend(7, { $_nickName: '小七' }));
  expect(game.text('$_name', 6)).toBe('小七');
  view.f_hide();
});

it('shows the next condition that an invited role must meet', async () => {
  const game = await play({ date: new Date(2024, 4, 8, 7) });
  game.open(ViewId.SHARE);
  // Ten hours before 7:00 is 21:00 on the day before. The role is less than 24 hours old but
  // already in its second day, because days are counted by date.
  const yesterdayEvening = friend(0).$_createTime - 10 * 3600;
  invite(
    game,
    friend(1, { $_level: 12, $_state: eValid }),
    friend(2, { $_getId: 2 }),
    friend(3, { $_getId: 2, $_createTime: yesterdayEvening }),
    friend(4, { $_getId: 5, $_level: 60, $_createTime: yesterdayEvening - 9 * DAY, $_state: eGot }),
    friend(5, { $_getId: 9, $_state: 7 }),
  );
  // Roles 2 and 3 differ only in their creation time. Role 2 is on day 1 of 2, so the day is
  // shown; role 3 has met that condition, so its level is shown. Role 5 has a `$_getId` without a
  // reward, which leaves its level without a required one.
  expect(rows(game, '$_cond', 5)).toEqual(['Lv:12/10', '加入第1/2天', 'Lv:5/20', 'Lv:60/50', 'Lv:5']);
  expect(rows(game, '$_stateTxt', 5)).toEqual(['领取', '未达成', '未达成', '已领完', '未达成']);
  const share = models.f_getshare();
  expect(share.f_isAllGot(4)).toBe(true);
  expect(share.f_isAllGot(3)).toBe(false);
  // An unknown role id gives false and does not throw.
  expect(share.f_isAllGot(99)).toBe(false);
});

it('a reward can be claimed as soon as the invited role reaches the level; then the next reward appears', async () => {
  const game = await play({ level: 5 });
  const { world, role } = game;
  const other = world.newRole('bert', role.server, '乙');
  other.inviter = role.id;
  world.drop();
  game.run(5000);
  game.open(ViewId.SHARE);
  expect(game.text('$_stateTxt')).toBe('未达成');
  // The screen stays open, so the new label must come from an update and not from opening it
  // again.
  setValues(world, other, { f_level: 12 });
  game.run();
  expect(game.text('$_stateTxt')).toBe('领取');
  // The second tap must not claim again: the server receives one request.
  for (let i = 0; i < 2; i++) game.tap('$_gainImg');
  expect(game.server.received(InvitedRoleInfoCMD)).toEqual([{ $_roleId: other.id }]);
  expect([models.$_role?.f_gold, game.text('$_stateTxt')]).toEqual([150, '未达成']);
});

it('shares an invitation that contains the id of the inviter', async () => {
  const game = await play();
  const share = vi.spyOn(GameManager.$_platform, 'f_share');
  game.open(ViewId.SHARE);
  game.tap('$_btnShareBack');
  const info = share.mock.calls[0][0];
  expect(info).toMatchObject({
    $_title: '快来和我一起冒险吧！',
    $_otherMes: `inviteId=${game.role.id}`,
    $_callback: null,
  });
  // The image is chosen at random, so only its membership in the list can be checked.
  expect(ShareConst.$_shareImgs).toContain(info.$_imgUrl);
  expect(isOpen(ViewId.SHARE)).toBe(true);
});

it.each([
  [0, 1],
  [0.19, 2],
  [0.2, 3],
  [0.3, 4],
  [0.85, 1],
  [0.999, 2],
])('the random value %f selects the share image %i', (chance, picture) => {
  vi.stubGlobal('Config', {});
  vi.spyOn(Math, 'random').mockReturnValue(chance);
  expect(ShareConst.f_getRandomImgUrl()).toMatch(new RegExp(`/share/share_${picture}.png$`));
});

it('a share counts only if the player was away for more than 2.3 seconds', () => {
  const info = ShareInfo.f_create('title', 'picture');
  // The limit itself is excluded: 2300 ms fails and 2301 ms passes.
  expect([2300, 2301].map((away) => info.f_isSuccess(info.$_beginTime + away))).toEqual([false, true]);
  info.f_clear();
  expect(info).toEqual(new ShareInfo());
});

it('asks once for permission to send messages when the role reaches the required level', async () => {
  const game = await play({ level: 15, login: false });
  const ask = vi.spyOn(GameManager.$_platform, 'f_requestSubscribeMessage');
  // Changes the level in the client's role only. The role in the world gets its level separately
  // before the second login.
  const levelUp = (level: number) => Object.assign(models.$_role ?? {}, { f_level: level });
  // The client sets `$_canShare` before the login. Neither a login nor a logout may reset it.
  models.f_getshare().$_canShare = true;
  game.enter();
  expect(ask).not.toHaveBeenCalled();
  // Level 15 was not enough. Level 16 triggers the request, and level 17 must not repeat it.
  levelUp(16);
  levelUp(17);
  expect(ask.mock.calls).toEqual([[ShareConst.$_DingyueIds]]);
  controls.$_login.f_doLoginOut(false, false);
  game.role.values.f_level = 17;
  game.enter();
  levelUp(18);
  expect(ask).toHaveBeenCalledOnce();
  expect(models.f_getshare().$_canShare).toBe(true);
});

it('asks for permission to send messages at the first login if the role has already reached the level', async () => {
  const game = await play({ level: 30, login: false });
  const ask = vi.spyOn(GameManager.$_platform, 'f_requestSubscribeMessage');
  // The second pass expects the same single call, so a logout must not make the client ask again.
  for (let i = 0; i < 2; i++) {
    game.enter();
    expect(ask).toHaveBeenCalledOnce();
    controls.$_login.f_doLoginOut(false, false);
  }
});

it('rewards the player for sharing a recruited hero as often as the table allows', async () => {
  const game = await play();
  const { $_speShareDetail } = models.f_getshare();
  expect($_speShareDetail.f_canReward(1)).toBe(true);
  // An unfinished share is reported too, with `$_shared` 0.
  for (const shared of [false, true]) controls.$_share.f_getSpeShareGift(1, shared);
  game.run(100);
  expect(game.server.received(RewardShareGiftCMD).map((ask) => ask.$_shared)).toEqual([0, 1]);
  expect([$_speShareDetail.f_canReward(1), models.$_role?.f_gold]).toEqual([true, 150]);
  // Together with the one above, these make ten completed shares, which use up type 1. Type 2 has
  // its own limit and stays available.
  for (let i = 0; i < 9; i++) {
    controls.$_share.f_getSpeShareGift(1, true);
    game.run(100);
  }
  expect([$_speShareDetail.f_canReward(1), $_speShareDetail.f_canReward(2)]).toEqual([false, true]);
});

it('shows a figure that points to the share menu of the page until the channel reports the share', async () => {
  const game = await play();
  const { $_share } = controls;
  $_share.f_showShareGuide(true);
  // The waits add up to 50, 350 and 650 ms. The image changes every 300 ms, so the figure is read
  // during its first, second and third phase.
  const figures = [50, 300, 300].map((wait) => {
    game.run(wait);
    return game.part<ImageRemote_T>('$_figure').f_url;
  });
  expect(figures.map((url) => /share_ren_\d/.exec(url)?.[0])).toEqual(['share_ren_0', 'share_ren_1', 'share_ren_0']);
  $_share.f_showShareGuide(false);
  game.run(1000);
  expect(isOpen(ViewId.SHARE_GUIDE)).toBe(false);
});

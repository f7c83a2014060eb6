import { expect, it } from 'vitest';
import { runCommand } from '../../../../world/core/admin';
import type { Role } from '../../../../world/server/World';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { XflbInfo, XflbInfoCMD } from './messages';

const isRed = (id: number) => models.red.f_isRed(id);
const redDots = () => [isRed(RedId.NEW_SERVER_PACKS), isRed(RedId.ACTIVITIES_NEW)];
const isAvailable = () => activities.f_getIsOpenByIndex(ActivityConst.$_XFLB);

it('a pack can be bought until its limit is reached or its sale has ended', async () => {
  const game = await play({ level: 30, openDay: 3 });
  expect(redDots()).toEqual([true, true]);
  game.open(ViewId.ACTIVITY, ActivityConst.$_XFLB);
  game.run(400);
  expect([redDots(), game.text('$_limitcount')]).toEqual([[false, false], '剩余：1/1']);
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(300);
  expect(game.role.paid.money).toBe(6);
  expect(game.text('$_limitcount')).toBe('剩余：0/1');
  expect(game.sees('$_buy')).toBe(false);
  expect(runCommand(game.world, game.role, 'pay 13 1')).not.toContain('已支付');

  // The second pack stays selected when the server sends another list. The unknown pack 999 is ignored.
  game.tap('$_uiLayer', 1);
  const now = game.world.seconds;
  const packs = [3, 2].map((id) => new XflbInfo({ id, num: 0, $_startTime: now + 1, $_endTime: now + 3 }));
  game.server.push(XflbInfoCMD, {
    $_packs: [...packs, new XflbInfo({ id: 999, num: 0, $_startTime: 0, $_endTime: 0 })],
  });
  expect([models.f_getXflb().f_chosen?.id, redDots()]).toEqual([2, [false, true]]);
  game.runUntil(() => serverSeconds() >= now + 3, 'the packs have ended');
  game.tap('$_buy');
  expect([game.toasts(), game.role.paid.money]).toEqual([['该礼包已下架'], 6]);
  game.server.push(XflbInfoCMD, { $_packs: [] });
  expect([isAvailable(), redDots()]).toEqual([false, [false, false]]);
});

it.each([
  [1, [1, 2, 3]],
  [7, [2, 3, 4, 5]],
  [8, []],
])('on server day %i the packs %j are on sale', async (openDay, ids) => {
  await play({ level: 30, openDay });
  expect([models.f_getXflb().$_infoArr.map(({ id }) => id), isAvailable()]).toEqual([ids, ids.length > 0]);
});

it('the red dot stays off after a new login of the same role', async () => {
  const game = await play({ level: 30, openDay: 4 });
  const loginAs = (role: Role) => {
    controls.$_login.f_doLoginOut(false, false);
    const next = game.playAs(role);
    next.enter();
    next.run(1000);
  };
  game.open(ViewId.ACTIVITY, ActivityConst.$_XFLB);
  game.run(400);
  loginAs(game.role);
  expect(redDots()).toEqual([false, false]);

  const other = game.world.newRole('other', game.role.server, '其他');
  other.openTime = game.role.openTime;
  loginAs(other);
  expect(isRed(RedId.NEW_SERVER_PACKS)).toBe(true);
});

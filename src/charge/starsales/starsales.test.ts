import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { QiangGouExtraOpenCMD } from './messages';

const reds = () => [RedId.STAR_SALES_NEW, RedId.STAR_SALES].map((id) => models.red.f_isRed(id));
const icon = () => Number(GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_QIANGGOU_EXTRA)?.f_isShow());

test('a personal sale opens by itself and can be bought a limited number of times', async () => {
  const game = await play({ level: 30 });
  expect(icon()).toBe(0);
  runCommand(game.world, game.role, 'starsale 1');
  game.run(1500);
  expect(isOpen(ViewId.LIMITED_BUY)).toBe(true);
  expect(icon()).toBe(1);
  expect(reds()).toEqual([true, false]);
  for (const rest of [1, 0]) {
    game.tap('$_btnBack');
    game.close(ViewId.GONG_XI_HUO_DE);
    expect(game.text('$_limit')).toBe(`剩余次数：${rest}`);
    game.run(2000);
  }
  expect(game.role.paid.count['7_1']).toBe(2);
  expect(game.sees('$_btnBack')).toBe(false);
  expect(icon()).toBe(0);
});

test('the latest personal sale comes first in the list', async () => {
  const game = await play({ level: 30 });
  runCommand(game.world, game.role, 'starsale 2');
  game.run(60_000);
  runCommand(game.world, game.role, 'starsale 3');
  game.run();
  expect(models.f_getQianggou().f_extraIds).toEqual([3, 2]);
  game.open(ViewId.LIMITED_BUY, 2);
  game.run(400);
  expect([0, 1, 2].map((i) => game.text('$_title', i))).toEqual(['突破礼包', '进阶礼包', '敬请期待']);
});

test('a personal sale has a red dot shortly before its end, and cannot be bought after its end', async () => {
  const game = await play({ level: 30 });
  runCommand(game.world, game.role, 'starsale 2');
  game.run(1500);
  serverClock().f_updateServerTime(game.world.seconds + 4 * 3600 - 1200);
  models.f_getQianggou().f_heartPost();
  game.run(400);
  expect(reds()).toEqual([false, true]);
  serverClock().f_updateServerTime(game.world.seconds + 5 * 3600);
  game.toasts();
  game.tap('$_btnBack');
  expect([game.toasts(), game.role.paid.count['7_2']]).toEqual([['当前未开放'], undefined]);
});

test('a personal sale does not open by itself until the client knows when it ends', async () => {
  const game = await play({ level: 30 });
  game.server.push(QiangGouExtraOpenCMD, { id: 4 });
  expect([models.f_getQianggou().$_preOpen, models.f_getQianggou().f_popUp()]).toEqual([true, false]);
  // A sale that is not in the table is ignored.
  game.allow(/特殊抢购表找不到/);
  game.server.push(QiangGouExtraOpenCMD, { id: 200 });
  expect(models.f_getQianggou().$_openId).toBe(4);
});

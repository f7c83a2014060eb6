import { expect, test } from 'vitest';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { serverClock } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { type Game, play } from '../../testing/play';
import { QiangGouAwardCMD } from './messages';

const { $_QIANGGOU_SERVER_TIME, $_QIANGGOU_WEEKLY, $_QIANGGOU_MONTH, $_QIANGGOU_LOOP } = ActivityConst;
const isRed = () => models.red.f_isRed(RedId.FLASH_WEEKLY);
function buy(game: Game, row: number): void {
  game.tap('$_buy', row);
  game.close(ViewId.GONG_XI_HUO_DE);
  // If the channel is silent, the player can order the same offer again after 2 seconds.
  game.run(2000);
}

test('weekly packs can be claimed or bought a limited number of times', async () => {
  // Sunday, a few minutes before the next week begins
  const game = await play({ level: 30, date: new Date(2024, 4, 12, 23, 55) });
  expect(isRed()).toBe(true);
  game.open(ViewId.CHONGZHI, $_QIANGGOU_WEEKLY);
  buy(game, 0);
  expect([game.server.received(QiangGouAwardCMD), isRed()]).toEqual([[{ id: 501 }], false]);
  // A sold-out pack stays in its place, but its button disappears.
  for (let i = 0; i < 3; i++) buy(game, 1);
  expect([game.role.paid.count['6_502'], game.text('$_limit', 2)]).toEqual([3, '剩余次数：2']);

  game.host = 'refuses';
  buy(game, 2);
  expect([game.role.paid.count['6_503'], game.text('$_limit', 2)]).toEqual([undefined, '剩余次数：2']);
  game.host = 'is silent';
  buy(game, 2);
  game.host = 'pays';
  buy(game, 2);
  expect([game.role.paid.count['6_503'], game.text('$_limit', 2)]).toEqual([1, '剩余次数：1']);

  game.run(400_000);
  expect([isRed(), game.text('$_limit', 1)]).toEqual([true, '剩余次数：3']);
});

test('a pack cannot be bought after its sale has ended, even if the page still shows it', async () => {
  // The client's clock is two minutes ahead. The server must not correct it.
  const game = await play({ level: 30, openDay: 7, date: new Date(2024, 4, 8, 23, 59), server: 'normal' });
  game.close();
  game.open(ViewId.ACTIVITY, $_QIANGGOU_SERVER_TIME);
  serverClock().f_updateServerTime(game.world.seconds + 120);
  game.tap('$_buy', 1);
  expect([game.toasts(), game.role.paid.money]).toEqual([['当前未开放'], 0]);
  const tabs = [$_QIANGGOU_SERVER_TIME, $_QIANGGOU_LOOP, $_QIANGGOU_MONTH];
  expect(tabs.map((tab) => activities.f_getIsOpenByIndex(tab))).toEqual([false, true, true]);
});

import { expect, test } from 'vitest';
import { runCommand } from '../../../../world/core/admin';
import { setValues } from '../../../../world/core/values';
import { BattleMainDunCMD } from '../../../battle/flow/messages';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { send } from '../../../core/net/message';
import { serverClock } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { TriShopBuyCMD, TriShopData, TriShopInfoCMD } from './messages';

const isShown = () => isOpen(ViewId.TRI_SHOP);
const icon = () => Number(GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_TRI_SHOP)?.f_isShow());
const isRed = () => models.red.f_isRed(RedId.TRIGGERED_OFFERS);
/** Replaces the offers of the player. */
function pushOffers(game: Game, ...ids: number[]): void {
  const $_endTime = game.world.seconds + 600;
  const $_offers = ids.map(($_id) => new TriShopData({ $_id, $_endTime, $_buyCount: 0 }));
  game.server.push(TriShopInfoCMD, { $_offers });
}
function loseBattle(game: Game): void {
  send(BattleMainDunCMD, { $_fought: 2, $_isWin: false });
  game.run(1000);
}

test('a new offer opens by itself as soon as no other window is open', async () => {
  const game = await play({ level: 30, values: { f_gold: 1000 } });
  expect([isShown(), icon()]).toEqual([false, 0]);
  game.open(ViewId.CONFIG);
  loseBattle(game);
  expect(game.role.triggered.offers).toEqual({});
  loseBattle(game);
  expect([isShown(), icon()]).toEqual([false, 1]);
  game.close(ViewId.CONFIG);
  game.run(1000);
  expect(isShown()).toBe(true);
  expect(game.text('$_giftName')).toBe('逆境补给');
  expect(game.sees('$_more')).toBe(true);

  for (const rest of [1, 0]) {
    game.tap('$_buy');
    game.close(ViewId.GONG_XI_HUO_DE);
    expect(game.text('$_leftCount')).toBe(`剩余次数：${rest}`);
  }
  // A sold-out offer stays in the list until the window is opened again.
  expect(game.role.values.f_gold).toBe(760);
  expect(game.sees('$_yigoumai')).toBe(true);
  expect(game.sees('$_btnLabel')).toBe(false);
  expect(icon()).toBe(0);
  game.tap('$_closeBtn');
  // The same offer is not repeated immediately.
  loseBattle(game);
  expect([isShown(), icon()]).toEqual([false, 0]);

  // Only one window with an offer opens by itself in eight hours, so let this time pass.
  game.role.lastSale = 0;
  // The level-up window opens first.
  setValues(game.world, game.role, { f_level: 41 });
  game.runUntil(() => isOpen(ViewId.GONGXI_SHENGJI), 'the level-up window is open');
  game.close(ViewId.GONGXI_SHENGJI);
  game.run(1000);
  expect([isShown(), game.text('$_giftName')]).toEqual([true, '40级贺礼']);
});

test('an offer has a red dot shortly before it ends, and cannot be bought once it has ended', async () => {
  const game = await play({ level: 30, values: { f_gold: 1000 } });
  for (const id of [1, 2, 3]) runCommand(game.world, game.role, `offer ${id}`);
  game.run(1000);
  expect([0, 1, 2].map((i) => game.text('$_giftName', i))).toEqual(['逆境补给', '训练补给', '招募补给']);
  expect(isRed()).toBe(false);
  expect(game.sees('$_redPoint')).toBe(false);
  expect(game.sees('$_more')).toBe(false);
  const clock = serverClock();
  clock.f_updateServerTime(game.world.seconds + 4 * 3600 - 60);
  models.f_getTriShop().f_heartPost();
  game.run(1100);
  expect([isRed(), game.sees('$_redPoint')]).toEqual([true, true]);
  clock.f_updateServerTime(game.world.seconds + 4 * 3600);
  models.f_getTriShop().f_heartPost();
  game.run(1100);
  game.tap('$_buy');
  expect(isRed()).toBe(false);
  expect(game.sees('$_redPoint')).toBe(false);
  expect(game.toasts()).toEqual(['该礼包已结束']);
  expect(game.server.received(TriShopBuyCMD)).toEqual([]);

  // The same offer can be made again.
  clock.f_updateServerTime(game.world.seconds);
  runCommand(game.world, game.role, 'offer 1');
  game.run(1000);
  game.role.triggered.offers[1].end = game.world.seconds;
  game.tap('$_buy');
  expect([game.toasts(), game.role.values.f_gold]).toEqual([['活动已结束'], 1000]);
});

test('the open window shows the offers that the server sends', async () => {
  const game = await play({ level: 30 });
  // The tables have no offer 999, so it is ignored.
  pushOffers(game, 1, 2, 999);
  models.f_getTriShop().f_heartPost();
  game.open(ViewId.TRI_SHOP);
  game.run(400);
  expect([models.f_getTriShop().f_ids, isRed()]).toEqual([[1, 2], true]);
  pushOffers(game, 2);
  game.run(1100);
  expect([game.text('$_giftName'), game.sees('$_more')]).toEqual(['训练补给', true]);
});

test('the offers open again after the player has left the recharge screen, unless they have ended', async () => {
  const game = await play({ level: 30 });
  pushOffers(game, 2);
  game.open(ViewId.TRI_SHOP);
  const recharge = () => {
    goTo(ViewId.CHONGZHI);
    game.run(500);
    expect(isShown()).toBe(false);
  };
  const goBack = () => {
    game.close(ViewId.CHONGZHI, { back: true });
    game.run(500);
    return isShown();
  };
  recharge();
  expect(goBack()).toBe(true);
  recharge();
  pushOffers(game);
  expect(goBack()).toBe(false);
  // An open window closes when all offers have ended.
  pushOffers(game, 1);
  game.open(ViewId.TRI_SHOP);
  pushOffers(game);
  game.run(500);
  expect(isShown()).toBe(false);
});

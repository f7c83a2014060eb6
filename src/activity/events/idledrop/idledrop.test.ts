import { expect, it } from 'vitest';
import { moneyItem } from '../../../../world/content/ids';
import { reward } from '../../../../world/core/values';
import { BattleGetHookRewardCMD, BattleQuickFightCMD } from '../../../battle/flow/messages';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { ShopBuyCMD } from '../../../items/shop/messages';
import { isOpen, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';

/** The item that the event adds to the idle income. */
const EVENT_ITEM = moneyItem(234);
const isRed = () => models.red.f_isRed(RedId.IDLE_DROP);
const held = () => models.f_getItems().f_getSelfCount(EVENT_ITEM);

it('the player can exchange the event items from his idle income in the shop', async () => {
  const game = await play({ level: 20, openDay: 15 });
  game.role.mainLine.since -= 8 * 3600;
  send(BattleGetHookRewardCMD);
  game.run();
  expect([held(), isRed()]).toEqual([48, false]);
  reward(game.world, game.role, `item,${EVENT_ITEM},52`);
  game.run();
  expect([held(), isRed()]).toEqual([100, true]);

  for (const popUp of [ViewId.GONG_XI_HUO_DE, ViewId.GONGXI_SHENGJI]) game.close(popUp);
  game.open(ViewId.ACTIVITY, ActivityConst.$_GUAJIWANFA);
  expect([game.text('$_count'), game.sees('$_red')]).toEqual(['100', true]);
  game.tap('$_go');
  // Buy a recruiting ticket.
  game.tap('$_buyBtn', 1);
  game.tap('$_rightBtn');
  expect(game.server.received(ShopBuyCMD)).toHaveLength(1);
  expect(held()).toBe(0);
  expect(isRed()).toBe(false);
});

it('on the last day, no more event items drop, but the idle income still contains earlier ones', async () => {
  const game = await play({ level: 40, openDay: 20, date: new Date(2024, 4, 8, 23, 59) });
  game.role.mainLine.since -= 5 * 3600;
  game.run(2 * 60_000);
  send(BattleQuickFightCMD);
  game.run();
  expect(held()).toBe(0);
  send(BattleGetHookRewardCMD);
  game.run();
  expect(held()).toBe(30);
});

it.each([
  [14, false, false],
  // On the last day, the player can only exchange the items that he has.
  [21, true, false],
  [22, false, false],
  // The holiday has its own event in its own hub.
  [26, false, true],
])('tabs on server day %i: usual event %s, holiday event %s', async (openDay, usual, holiday) => {
  await play({ level: 40, openDay });
  const { $_GUAJIWANFA, $_GUAJIWANFA1, $_EXTRA_GUAJIWANFA, $_HOLIDAY_SHOP } = ActivityConst;
  const tabs = [$_GUAJIWANFA, $_GUAJIWANFA1, $_EXTRA_GUAJIWANFA, $_HOLIDAY_SHOP];
  expect(tabs.map((tab) => activities.f_getIsOpenByIndex(tab))).toEqual([usual, false, holiday, holiday]);
});

it('the shop closes a few seconds before the event ends', async () => {
  const game = await play({ level: 20, openDay: 21, date: new Date(2024, 4, 8, 23, 59, 30) });
  // Close the offer that opens on this server day.
  game.close(ViewId.DXLB);
  game.open(ViewId.ACTIVITY, ActivityConst.$_GUAJIWANFA);
  expect(game.text('$_time')).toBe('掉落已经结束，请尽快兑换奖励');
  game.tap('$_go');
  expect(isOpen(ViewId.GUAJIWANFA_DUIHUAN)).toBe(true);
  game.run(28_000);
  expect(isOpen(ViewId.GUAJIWANFA_DUIHUAN)).toBe(false);
});

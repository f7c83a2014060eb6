import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { order, PayKind, paid } from '../../../world/core/payments';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { ZhoukaGetCMD } from './messages';

const model = () => models.f_getZhouka();
const isRed = () => models.red.f_isRed(RedId.WEEK_CARD);

test.each([
  [7, [], 7],
  [8, [11, 12, 13], 14],
  [14, [11, 12, 13], 14],
  [15, [1, 2, 3], 21],
])('on day %i of the server, these weekly cards can be bought: %j', async (openDay, cards, last) => {
  const game = await play({ level: 30, openDay });
  expect(model().f_getActIDArr()).toEqual(cards);
  expect(model().f_endTime).toBe(game.world.secondsAt(game.world.dayOf() + last - openDay + 1));
});

test('after buying a weekly card, the player can claim a reward each day', async () => {
  const game = await play({ level: 30, openDay: 12, date: new Date(2024, 4, 8, 23, 59, 20) });
  expect(isRed()).toBe(true);
  game.open(ViewId.ZHOUKA_PANEL);
  game.run();
  expect(game.sees('$_buy')).toBe(true);
  expect(game.sees('$_claim')).toBe(false);
  expect(isRed()).toBe(false);
  game.tap('$_back', 1);
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect(game.role.weekCard.id).toBe(12);
  expect(game.sees('$_buy')).toBe(false);
  expect(game.sees('$_icon')).toBe(false);
  expect(isRed()).toBe(true);
  expect(runCommand(game.world, game.role, 'pay 18 11')).not.toContain('已支付');
  game.tap('$_claim');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  game.tap('$_claim');
  expect(game.toasts()).toEqual(['今天的奖励已经领取过了']);
  expect([game.server.received(ZhoukaGetCMD).length, isRed()]).toEqual([1, false]);
  game.runUntil(() => model().f_isReady, 'the next day has begun');
  game.tap('$_close');
  expect([isOpen(ViewId.ZHOUKA_PANEL), isOpen(ViewId.ZHOUKA_VIEW)]).toEqual([false, false]);
});

test('the player can close a weekly card and select another one from the list', async () => {
  const game = await play({ level: 30, openDay: 12 });
  const openViews = () => [isOpen(ViewId.ZHOUKA_PANEL), isOpen(ViewId.ZHOUKA_VIEW)];
  game.open(ViewId.ZHOUKA_PANEL);
  game.run();
  game.close(ViewId.ZHOUKA_VIEW);
  expect(openViews()).toEqual([true, false]);
  game.tap('$_back');
  expect(openViews()).toEqual([true, true]);
  game.tap('$_close');
  game.tap('$_close');
  expect(openViews()).toEqual([false, false]);
});

test('a weekly card cannot be bought after the end of its week', async () => {
  // If the server sent its state again, the screen would show the card of the new week.
  const game = await play({ level: 30, openDay: 14, date: new Date(2024, 4, 8, 23, 59, 40), server: 'normal' });
  game.open(ViewId.ZHOUKA_PANEL);
  const cards = model().f_getActIDArr();
  game.runUntil(() => model().f_getActIDArr()[0] !== cards[0], 'the next week has begun');
  game.tap('$_buy');
  expect([game.toasts(), game.role.paid.gold]).toEqual([['当前未开放'], 0]);
});

test("a late payment for last week's card does not replace the card that the player has bought for this week", async () => {
  const game = await play({ level: 30, openDay: 14, date: new Date(2024, 4, 8, 23, 59, 40) });
  const late = order(game.world, game.role, PayKind.WEEKLY_CARD, 12);
  game.run(60_000);
  runCommand(game.world, game.role, 'pay 18 3');
  game.run();
  const gold = models.$_role?.f_gold ?? 0;
  expect(paid(game.world, late?.id ?? '')).toBe(true);
  game.run();
  expect([model().$_info, (models.$_role?.f_gold ?? 0) > gold]).toEqual([{ id: 3, $_is_get: 0 }, true]);
});

/*
 * Plays the recharge gifts through a whole game, from the payment over the claim to the red dots
 * and tabs. The cases cover the three schedule types. Each starts its own game at a chosen server
 * day or date, because these decide which activity runs.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { GameConst } from '../../core/config/GameConst';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { AccRechargeAwardCMD } from './messages';

const { $_ACC_RECHARGE_NORMAL, $_ACC_RECHARGE_SERVER_TIME, $_ACC_RECHARGE_LOOP } = ActivityConst;
const isTabOpen = (tab: number) => activities.f_getIsOpenByIndex(tab);
/**
 * Covers only the dot for server days. The tests for activities with dates ask for
 * `RedId.RECHARGE_SUM` themselves.
 */
const isRed = () => models.red.f_isRed(RedId.RECHARGE_SUM_DAYS);

test('each gift for the total recharge can be claimed once', async () => {
  // Two minutes before midnight on server day 7, so that the activity can end during the test.
  const game = await play({ level: 30, openDay: 7, date: new Date(2024, 4, 8, 23, 58) });
  game.close();
  game.open(ViewId.ACTIVITY, $_ACC_RECHARGE_SERVER_TIME);
  // Nothing has been recharged yet, so the button leads to the recharge page instead of claiming.
  game.tap('$_claim');
  expect(isOpen(ViewId.CHONGZHI)).toBe(true);

  runCommand(game.world, game.role, 'pay 1 2');
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(isRed()).toBe(true);
  game.open(ViewId.ACTIVITY, $_ACC_RECHARGE_SERVER_TIME);
  // The payment gives 300 diamonds. Each row caps the sum at its own amount, so the first shows 60
  // and not 300.
  expect([0, 1, 2].map((i) => game.text('$_progress', i))).toEqual(['(60/60)', '(300/300)', '(300/980)']);
  for (let i = 0; i < 2; i++) {
    game.tap('$_claim');
    game.close(ViewId.GONG_XI_HUO_DE);
  }
  expect(game.server.received(AccRechargeAwardCMD)).toEqual([1, 2].map(($_giftId) => ({ $_actId: 1, $_giftId })));
  expect(isRed()).toBe(false);
  // Claimed gifts move to the end, so the first row is now the one for 980.
  expect(game.text('$_progress')).toBe('(300/980)');

  // The server's first week ends while the page is open. The next activity begins with a total of 0.
  game.run(150_000);
  expect([$_ACC_RECHARGE_SERVER_TIME, $_ACC_RECHARGE_LOOP].map(isTabOpen)).toEqual([false, true]);
  expect(models.f_getAccRecharge().f_getAwardinfo(2).$_money).toBe(0);
});

// Rounds of 7 days start on day 8: activity 2 until day 14, 3 until day 21 and 4 until day 28. Day
// 29 starts again with 2.
test.each([
  [8, 2],
  [14, 2],
  [15, 3],
  [28, 4],
  [29, 2],
])('weekly activities take turns: recharges on server day %i count for activity %i', async (openDay, activity) => {
  const game = await play({ level: 30, openDay });
  runCommand(game.world, game.role, 'pay 1 1');
  game.run();
  const model = models.f_getAccRecharge();
  expect([model.f_getIds(GameConst.$_LOOP)[0].id, model.f_getAwardinfo(activity).$_money]).toEqual([activity, 60]);
});

test('an activity with dates runs until the end of its last day', async () => {
  const game = await play({ level: 30, date: new Date(2026, 0, 3, 23, 50) });
  runCommand(game.world, game.role, 'pay 1 1');
  game.run();
  expect([isTabOpen($_ACC_RECHARGE_NORMAL), models.red.f_isRed(RedId.RECHARGE_SUM)]).toEqual([true, true]);
  // Ten minutes from 23:50 reach midnight.
  game.run(600_000);
  expect(isTabOpen($_ACC_RECHARGE_NORMAL)).toBe(false);
});

test('a gift has no red dot until the player has reached the role level in its table row', async () => {
  const game = await play({ level: 30, date: new Date(2026, 0, 3, 12) });
  runCommand(game.world, game.role, 'pay 1 1');
  game.run();
  expect(models.red.f_isRed(RedId.RECHARGE_SUM)).toBe(true);
  // `f_getIds` returns the table rows themselves. Raising `lv` above the role's level 30 raises no
  // event, so a new day is announced afterwards.
  for (const row of models.f_getAccRecharge().f_getIds(GameConst.$_NORMAL_TIME)) row.lv = 31;
  BaseModel_T.notifyAll('f_newDay');
  game.run();
  expect(models.red.f_isRed(RedId.RECHARGE_SUM)).toBe(false);
});

/*
 * Plays the seven-day targets through the real screen against a simulated server, then checks the
 * model, the visible parts and the messages that the server received. Each game test starts its
 * own game with `play`, where `openDay` sets the server day, and `run` lets time pass so that
 * answers and pushes arrive. A number after an element name picks one of several equal parts,
 * counted from 0.
 */
import { expect, test } from 'vitest';
import { countDeed } from '../../../world/core/deeds';
import { goTo } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { CLAIMED } from '../progress';
import { newSevenTartgetInfo, SevenTargetAwardCMD, SevenTargetGetCMD, SevenTargetPointCMD } from './messages';
import { TargetKind } from './TargetConst';
import { SevenDayNewTaskCvo } from './tables';

const model = () => models.f_getNewSevenTarget();
const isRed = () => models.red.f_isRed(RedId.TARGETS);

test('the player opens boxes with the points of claimed tasks', async () => {
  const game = await play({ level: 30, openDay: 3 });
  game.open(ViewId.NEW_SEVEN_TARGET);
  // No day was passed to `open`, so `f_show` prefers the first day with a red dot, here day 1, to
  // the current day 3.
  expect(model().$_showDay).toBe(1);
  expect(game.text('$_text')).toBe('登录1天');
  expect(game.sees('$_btnLight')).toBe(true);
  expect(isRed()).toBe(true);
  game.tap('$_get');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect(game.server.received(SevenTargetGetCMD)).toEqual([{ id: 101 }]);
  // The progress stays the same after a reconnect.
  game.world.drop();
  game.run(2000);
  expect([model().f_getProgress(101), game.text('$_count')]).toEqual([CLAIMED, '10']);

  // The push changes the client, and the assignment after it changes the server's role, so both
  // sides hold 150 points when the box is tapped.
  game.server.push(SevenTargetPointCMD, { $_points: 150 });
  game.role.targets.points = 150;
  game.tap('$_touch', 0);
  game.close(ViewId.GONG_XI_HUO_DE);
  // This box needs more points than the player has, so the tap shows its rewards and sends
  // nothing. That is why the server has received a single request.
  game.tap('$_touch', 1);
  expect(game.server.received(SevenTargetAwardCMD)).toEqual([{ $_stage: 150 }]);
  expect([model().$_awardarr, isOpen(ViewId.DAILY_ACT_BOX_TIPS)]).toEqual([[150], true]);
});

test('midnight unlocks the next day while the screen is open', async () => {
  // Ten seconds before midnight, so running 11 seconds later on crosses into server day 4.
  const game = await play({ level: 30, openDay: 3, date: new Date(2024, 4, 8, 23, 59, 50) });
  game.open(ViewId.NEW_SEVEN_TARGET);
  const locked = () => [0, 1, 2, 3, 4, 5, 6].filter((i) => game.sees('$_notOpen', i));
  // Index 3 is day 4, the first one after the current day.
  expect(locked()).toEqual([3, 4, 5, 6]);
  game.tap('$_titlebg', 3);
  expect([game.toasts(), model().$_showDay]).toEqual([['开服第4天开启'], 1]);
  game.run(11_000);
  expect(locked()).toEqual([4, 5, 6]);
  game.tap('$_titlebg', 3);
  expect(model().$_showDay).toBe(4);
  // `$_page1` is the second button, which the model knows as page 2.
  game.tap('$_page1');
  expect([model().$_page, game.text('$_text')]).toEqual([2, '玩家等级达到43级']);
});

test('the page with goods has a red dot until the player has taken the free ones', async () => {
  const game = await play({ level: 30, openDay: 1 });
  // Day 1 and page 4 go to `f_show`, which then skips its own choice of a day.
  game.open(ViewId.NEW_SEVEN_TARGET, 1, 4);
  expect(game.sees('$_flag')).toBe(true);
  expect(game.sees('$_btnLight')).toBe(true);
  expect(model().f_getPageRed(1, 4)).toBe(true);
  // Goods need a progress of 1, so at 0 the button opens the shop instead of sending a claim.
  game.tap('$_get');
  expect(isOpen(ViewId.SHOP_BUY)).toBe(true);
  game.tap('$_rightBtn');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  // The red dot of free goods requires a progress of exactly 0, so the purchase removes it.
  expect([model().f_getPageRed(1, 4), model().$_num]).toEqual([false, 10]);
});

test('the screen is only available while an activity is running', async () => {
  // Day 14 is the last day of the second activity, and no other one follows at midnight.
  const game = await play({ level: 30, openDay: 14, date: new Date(2024, 4, 8, 23, 59, 50) });
  game.open(ViewId.NEW_SEVEN_TARGET);
  expect([model().$_actId, model().f_updateTime() > 0]).toEqual([2, true]);
  game.run(11_000);
  const { $_view } = Manager_T;
  expect(model().$_actId).toBe(0);
  expect(model().f_updateTime()).toBe(0);
  expect($_view.f_isOpenning(ViewId.NEW_SEVEN_TARGET)).toBe(false);
  goTo(ViewId.NEW_SEVEN_TARGET);
  expect([game.toasts(), $_view.f_isOpenning(ViewId.NEW_SEVEN_TARGET)]).toEqual([['活动尚未开启'], false]);
});

test.each([
  // The progress is the player's rank, which must be 100 or better; 0 means that he has no rank.
  [TargetKind.$_AREAN, 100, [0, 1, 100, 101], [false, true, true, false]],
  // The target is stage 3 of difficulty 2 in the dungeon crawl. The progress is 1 if the player has cleared it.
  [TargetKind.$_QXDL, 2003, [0, 1, -1], [false, true, false]],
  [99, 5, [-1, 4, 5, 6], [false, false, true, true]],
])(
  'for a task of kind %i with target %i, f_isReached maps the progresses %j to %j',
  ($_enumId, $_condition, progresses, reached) => {
    // `f_isReached` reads just these two fields, so a bare object with the prototype of the class
    // is enough.
    const task = Object.assign(Object.create(SevenDayNewTaskCvo.prototype), { $_enumId, $_condition });
    expect(progresses.map((progress) => task.f_isReached(progress))).toEqual(reached);
  },
);

test('a task that is missing from the tables does not hide the red dots of the others', async () => {
  const game = await play({ level: 30, openDay: 1 });
  // The map holds no task but 9999, so a red dot on day 1 has to come from the login counted
  // afterwards.
  model().f_setInfo(new Map([[9999, new newSevenTartgetInfo({ id: 9999, $_progress: 5 })]]), []);
  countDeed(game.world, game.role, 'login', 0);
  game.run();
  expect(model().f_getDayRed(1)).toBe(true);
});
